import { useEffect, useEffectEvent, useState } from "react";
import { useWindowDimensions } from "react-native";
import type { MediaFile } from "@/library/File";
import { images, type StyleFactory, useStyles } from "@/library/theme";
import type { AdReview } from "../AdComment";
import { BottomToolPanel } from "../BottomToolPanel";
import { Button } from "../Button";
import { Image } from "../Image";
import { NotifyView } from "../NotifyView";
import { ScrollView } from "../ScrollView";
import { Text } from "../Text";
import { useContentWidth } from "../useContentWidth";
import { View } from "../View";
import { ImageInput } from "./ImageInput";
import { usePhotoPicker } from "./usePhotoPicker";

/** The driving licence and both sides of the car's two documents. */
export type DocKey = "driveDoc" | "stsFront" | "stsBack" | "ptsFront" | "ptsBack";

/** A photo as picked, as uploaded, or as stored with the ad. */
export interface DocSlot extends Partial<MediaFile> {
  /** Its address on the server. */
  url?: string;
  /** False while it uploads. */
  isLoad?: boolean;
  isError?: boolean;
}

export type DocSlots = Record<DocKey, DocSlot | null>;

/** Uploads the files and calls back once, with the given key. */
export type LoadDoc = (upload: {
  files: [MediaFile];
  type: DocKey;
  callback(result: DocSlot, key: DocKey, status: "success" | "error"): void;
}) => unknown;

const REVIEWED = ["driver_license", "ptsFront", "ptsBack", "stsFront", "stsBack"] as const;

const INVITATION =
  "Для ускорения модерации загрузите фото Водительского удостоверения, СТС и ПТС. Мы не покажем ваши данные в объявлении, но сделаем пометку «Документы проверены» - и к объявлению будет больше доверия у покупателей";

export interface DocListProps {
  /** The initial photos. */
  initDoc?: Partial<DocSlots> | null;
  /** The moderators' comments on the ad. */
  review?: AdReview | null;
  onLoadDoc: LoadDoc;
  onDeleteDoc?(doc: { type: DocKey }): unknown;
  onSaveDoc(slots: DocSlots): void;
  /** The user skips the photos. */
  onClose?(): void;
  onOpenGallery(gallery: {
    initPosition: number;
    galleryPhoto: { id: number; source: { uri: string | undefined } }[];
  }): void;
  /** The safe area inset at the bottom. */
  safeAreaInfo?: number;
}

/** Beside the large tile. */
const GAP = 8;

/** Collects photos of a car's documents for its ad. */
export function DocList(props: DocListProps) {
  const { initDoc, review, onLoadDoc, onDeleteDoc, onSaveDoc, onClose, onOpenGallery, safeAreaInfo } = props;
  const styles = useStyles(createStyles);
  const { width } = useWindowDimensions();
  const contentWidth = useContentWidth();
  const { slots, isEmpty, isLoading, add, remove } = useDocSlots(initDoc, onLoadDoc, onDeleteDoc);
  const { ask, sheet } = usePhotoPicker<DocKey>({
    place: "docList",
    labelOf: (_source, key) => key,
    onPick: ([file], key) => add(key, file),
  });

  // Two of them and their gap fill a row; screens narrower than 375 points have less room.
  const large = Math.min((width * 67) / 150, (contentWidth - GAP) / 2);
  const height = (large * 5) / 7;
  const tile = (type: DocKey, text: string) => ({
    type,
    text,
    file: slots[type],
    onAddFile: ask,
    onDeleteFile: remove,
    onOpenImg: (key: DocKey) =>
      onOpenGallery({ initPosition: 0, galleryPhoto: [{ id: 0, source: { uri: slots[key]?.uri } }] }),
  });
  const small = { width: large / 2 - 1, height };
  return (
    <View style={styles.screen}>
      <ScrollView contentContainerStyle={styles.content}>
        <Image source={images.IMG_AD_DOC} resizeMode="contain" style={styles.picture} />
        <Text i18n heading={2} style={styles.title}>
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
      <BottomToolPanel positionAbsolute={false} safeAreaInfo={safeAreaInfo}>
        <Button
          main
          text={isEmpty ? "Пропустить" : "Подтвердить добавление"}
          isLoadBar={isLoading}
          onAction={() => (isEmpty ? onClose?.() : onSaveDoc(slots))}
        />
      </BottomToolPanel>
      {sheet}
    </View>
  );
}

const EMPTY: DocSlots = { driveDoc: null, stsFront: null, stsBack: null, ptsFront: null, ptsBack: null };

/** The blob URL of a local file contains "http", too. */
const isOnServer = ({ url, uri }: DocSlot): boolean => [url, uri].some((address) => /^https?:/i.test(address ?? ""));

/** The photos of the panel; each uploads on its own. */
function useDocSlots(initDoc: DocListProps["initDoc"], onLoadDoc: LoadDoc, onDeleteDoc: DocListProps["onDeleteDoc"]) {
  const [slots, setSlots] = useState<DocSlots>({ ...EMPTY, ...initDoc });
  const photos = Object.values(slots).filter((slot) => slot !== null && slot !== undefined);
  const add = (type: DocKey, file: MediaFile) => {
    setSlots((now) => ({ ...now, [type]: file }));
    onLoadDoc({
      files: [file],
      type,
      callback(result, key, status) {
        const isError = status === "error" || !isOnServer(result);
        // Ignore the result if the photo was deleted or replaced meanwhile.
        setSlots((now) => (now[key] === file ? { ...now, [key]: { ...result, isLoad: true, isError } } : now));
      },
    });
  };
  // They were on their way when the app, or this panel, was closed.
  const goOn = useEffectEvent(() => {
    for (const [type, slot] of Object.entries(slots))
      if (slot?.isLoad === false) add(type as DocKey, slot as MediaFile);
  });
  useEffect(() => goOn(), []);
  return {
    slots,
    isEmpty: photos.length === 0,
    isLoading: photos.some(({ isLoad }) => !isLoad),
    add,
    remove(type: DocKey) {
      setSlots((now) => ({ ...now, [type]: null }));
      onDeleteDoc?.({ type });
    },
  };
}

const createStyles = (({ color, simple: { fontSize, fontWeight, indent, lineHeight } }) => ({
  screen: { flex: 1 },
  content: { paddingHorizontal: indent.l, paddingBottom: indent.l },
  picture: { width: 200, height: 156, marginTop: indent.xl, alignSelf: "center" },
  title: { textAlign: "center", fontSize: fontSize.big, fontWeight: fontWeight.semibold, color: color.TEXT },
  invitation: {
    marginTop: indent.xs,
    marginBottom: indent.xl,
    textAlign: "center",
    fontSize: fontSize.normal,
    lineHeight: lineHeight.l,
    color: color.SECONDARY_TEXT,
  },
  notes: { alignItems: "flex-start", marginBottom: indent.s },
  row: { flexDirection: "row", marginBottom: indent.s },
  largeIcon: { width: 40, height: 40 },
  afterLarge: { marginLeft: GAP },
  afterSmall: { marginLeft: indent.xxs },
})) satisfies StyleFactory;
