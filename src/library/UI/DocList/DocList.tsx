import { useRef } from "react";
import { useWindowDimensions } from "react-native";
import { I } from "@/library/I";
import { images, useStyles } from "@/library/theme";
import { safeCall } from "@/library/Utils/timing";
import { dialogs } from "@/platform/dialogs";
import { Platform } from "@/services/Platform";
import type { AdReview } from "../AdComment";
import { BottomToolPanel } from "../BottomToolPanel";
import { Button } from "../Button";
import { Image } from "../Image";
import { NotifyView } from "../NotifyView";
import { ScrollView } from "../ScrollView";
import { Text } from "../Text";
import { View } from "../View";
import { FileSelector, type FileSelectorHandle } from "./FileSelector";
import { ImageInput } from "./ImageInput";
import { docListStyles } from "./styles";
import type { DocKey, DocSlots, LoadDoc } from "./types";
import { useDocSlots } from "./useDocSlots";
import { useFilePicker } from "./useFilePicker";

const REVIEWED = ["driver_license", "ptsFront", "ptsBack", "stsFront", "stsBack"] as const;

const INVITATION =
  "Для ускорения модерации загрузите фото Водительского удостоверения, СТС и ПТС. Мы не покажем ваши данные в объявлении, но сделаем пометку «Документы проверены» - и к объявлению будет больше доверия у покупателей";

export interface DocListProps {
  /** The photos at first. */
  initDoc?: Partial<DocSlots> | null;
  /** What the moderators say of the ad. */
  review?: AdReview | null;
  onLoadDoc: LoadDoc;
  onSaveDoc(slots: DocSlots): void;
  /** The user goes on without photos. */
  onClose?(): void;
  onOpenGallery(gallery: {
    initPosition: number;
    galleryPhoto: { id: number; source: { uri: string | undefined } }[];
  }): void;
  /** Room for the system's own bar at the bottom edge. */
  safeAreaInfo?: number;
}

/** Takes the photos of the papers of a car that is for sale. */
export function DocList(props: DocListProps) {
  const { initDoc, review, onLoadDoc, onSaveDoc, onClose, onOpenGallery, safeAreaInfo } = props;
  const styles = useStyles(docListStyles);
  const { width } = useWindowDimensions();
  const selector = useRef<FileSelectorHandle<DocKey>>(null);
  const { slots, isEmpty, isLoading, add, remove } = useDocSlots(initDoc, onLoadDoc);
  const pick = useFilePicker(add);
  const { isAndroid, isIos } = Platform.PlatformType;

  const ask = (key: DocKey) => {
    if (isAndroid) {
      selector.current?.handleOpen(key);
      return;
    }
    const options = ["Отмена", "Сделать фото", "Галерея"].map(I.text);
    dialogs.actionSheet({ options, cancelButtonIndex: 0 }, (index) => {
      if (index > 0) pick(index === 1 ? "camera" : "gallery", key);
    });
  };
  const choose = (source: "camera" | "gallery") => (key: DocKey) => {
    selector.current?.handleClose();
    pick(source, key);
  };

  const large = (width * 67) / 150;
  const height = (large * 5) / 7;
  const tile = (type: DocKey, text: string) => ({
    type,
    text,
    file: slots[type],
    onAddFile: (key: DocKey) => safeCall("openFile", () => ask(key), 1000),
    onDeleteFile: remove,
    onOpenImg: (key: DocKey) =>
      onOpenGallery({ initPosition: 0, galleryPhoto: [{ id: 0, source: { uri: slots[key]?.uri } }] }),
  });
  const small = { width: large / 2 - 1, height };
  return (
    <View style={styles.screen}>
      <ScrollView contentContainerStyle={styles.content}>
        <Image source={images.IMG_AD_DOC} resizeMode="contain" style={styles.picture} />
        <Text i18n style={styles.title}>
          Добавьте свои документы
        </Text>
        <Text i18n style={styles.invitation}>
          {INVITATION}
        </Text>
        {review ? (
          <View style={styles.notes}>
            {REVIEWED.map((key) => (
              <NotifyView key={key} comment={review.review_data?.[key]?.message} />
            ))}
          </View>
        ) : null}
        <View style={styles.row}>
          <ImageInput
            {...tile("driveDoc", "Водительское\nудостоверение")}
            icEmptySources={images.IC_AD_ADD_PHOTO}
            emptyIconStyle={styles.largeIcon}
            style={{ width: large, height }}
          />
          <ImageInput {...tile("stsFront", "Лицевая\nсторона\nСТС")} style={[small, styles.afterLarge]} />
          <ImageInput {...tile("stsBack", "Задняя\nсторона\nСТС")} style={[small, styles.afterSmall]} />
        </View>
        <View style={styles.row}>
          <ImageInput {...tile("ptsFront", "Лицевая\nсторона\nПТС")} style={small} />
          <ImageInput {...tile("ptsBack", "Задняя\nсторона\nПТС")} style={[small, styles.afterSmall]} />
        </View>
      </ScrollView>
      <BottomToolPanel safeAreaInfo={safeAreaInfo}>
        <Button
          fullAndroid={isAndroid}
          fullScale={isIos}
          text={isEmpty ? "Пропустить" : "Подтвердить добавление"}
          isLoadBar={isLoading}
          onAction={() => (isEmpty ? onClose?.() : onSaveDoc(slots))}
        />
      </BottomToolPanel>
      {isAndroid && <FileSelector ref={selector} onPhoto={choose("camera")} onGallery={choose("gallery")} />}
    </View>
  );
}
