import { I } from "@/library/I";
import { images, type StyleFactory, useStyles } from "@/library/theme";
import { Button } from "@/library/UI/Button";
import { Image, type ImageSource } from "@/library/UI/Image";
import { SimpleModal } from "@/library/UI/SimpleModal";
import { Text } from "@/library/UI/Text";
import type { FileOrigin } from "./pickFiles";

interface AttachSheetProps {
  isShow: boolean;
  onChoose(origin: FileOrigin): void;
  onClose(): void;
}

const CHOICES: [title: string, icon: ImageSource, origin: FileOrigin][] = [
  ["Файлы", images.IC_FILE_MANAGER, "files"],
  ["Галерея", images.IC_GALLERY, "gallery"],
  ["Сделать фото", images.IC_PHOTOCAMERA, "photo"],
  ["Сделать видео", images.IC_VIDEOCAMERA, "video"],
];

/** Android asks here where the files are to come from. */
export function AttachSheet({ isShow, onChoose, onClose }: AttachSheetProps) {
  const styles = useStyles(createStyles);
  return (
    <SimpleModal aria-label={I.text("Прикрепить")} isShow={isShow} handleCloseModal={onClose} disableScroll>
      {CHOICES.map(([title, icon, origin]) => (
        <Button key={origin} style={styles.row} onAction={() => onChoose(origin)}>
          <Image source={icon} resizeMode="contain" style={styles.icon} />
          <Text i18n style={styles.title}>
            {title}
          </Text>
        </Button>
      ))}
    </SimpleModal>
  );
}

const createStyles = (({ color, simple: { fontSize, indent, itemHeight } }) => ({
  row: { height: itemHeight.normal, flexDirection: "row", alignItems: "center", paddingHorizontal: indent.l },
  icon: { width: 32, height: 32, marginRight: indent.m },
  title: { fontSize: fontSize.m, color: color.TEXT },
})) satisfies StyleFactory;
