import { type Ref, useEffect, useImperativeHandle, useRef, useState } from "react";
import { al } from "@/library/al";
import { images, type StyleFactory, useStyles } from "@/library/theme";
import { Button } from "../Button";
import { Image, type ImageSource } from "../Image";
import { SimpleModal } from "../SimpleModal";
import { Text } from "../Text";
import { View } from "../View";

export interface FileSelectorHandle<Field> {
  handleOpen(fieldType: Field): void;
  handleClose(callback?: () => void): void;
}

export interface FileSelectorProps<Field> {
  ref?: Ref<FileSelectorHandle<Field>>;
  onPhoto(fieldType: Field): void;
  onGallery(fieldType: Field): void;
  /** The sheet was dismissed without a choice. */
  onRequestClose?(): void;
}

/** Asks whether to take a photo or to choose one. */
export function FileSelector<Field>({ ref, onPhoto, onGallery, onRequestClose }: FileSelectorProps<Field>) {
  const styles = useStyles(createStyles);
  const [isVisible, setVisible] = useState(false);
  const [field, setField] = useState<{ type: Field }>();
  const frame = useRef(0);
  useEffect(() => () => cancelAnimationFrame(frame.current), []);

  const show = (isShown: boolean) => {
    cancelAnimationFrame(frame.current);
    frame.current = requestAnimationFrame(() => setVisible(isShown));
  };
  useImperativeHandle(ref, () => ({
    handleOpen(type) {
      setField({ type });
      show(true);
    },
    handleClose(callback) {
      show(false);
      callback?.();
    },
  }));
  const choose = (run: (fieldType: Field) => void) => () => {
    if (isVisible && field) run(field.type);
  };
  return (
    <SimpleModal
      aria-label="Добавить фото"
      isShow={isVisible}
      handleCloseModal={() => {
        onRequestClose?.();
        show(false);
      }}
      disableScroll
      style={styles.sheet}
    >
      <View safeArea style={styles.choices}>
        <Choice title="Фото" icon={images.IC_PHOTOCAMERA} name="camera" onAction={choose(onPhoto)} />
        <Choice title="Галерея" icon={images.IC_GALLERY} name="gallery" onAction={choose(onGallery)} />
      </View>
    </SimpleModal>
  );
}

interface ChoiceProps {
  title: string;
  icon: ImageSource;
  /** For automated tests. */
  name: string;
  onAction(): void;
}

function Choice({ title, icon, name, onAction }: ChoiceProps) {
  const styles = useStyles(createStyles);
  return (
    <Button accessibilityLabel={al("fileSelector", name)} style={styles.choice} onAction={onAction}>
      <Image source={icon} resizeMode="contain" style={styles.icon} />
      <Text i18n style={styles.caption}>
        {title}
      </Text>
    </Button>
  );
}

const createStyles = (({ color, simple: { indent } }) => ({
  sheet: { minHeight: 160, paddingBottom: indent.l },
  choices: { flexDirection: "row" },
  choice: { flex: 1, alignItems: "center", paddingVertical: indent.s },
  icon: { width: 40, height: 40 },
  caption: { fontSize: 17, color: color.TEXT },
})) satisfies StyleFactory;
