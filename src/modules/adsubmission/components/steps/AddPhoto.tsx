import { useEffect, useEffectEvent } from "react";
import { useSelector } from "react-redux";
import { al } from "@/library/al";
import { ANALYTICS_EVENT_TYPE } from "@/library/constants/analytics";
import { File, type MediaFile } from "@/library/File";
import { I } from "@/library/I";
import { Toast } from "@/library/Toast";
import { images, type StyleFactory, useStyles } from "@/library/theme";
import { AddTile, PhotoTile, TileButton, usePhotoPicker } from "@/library/UI/DocList";
import { DUZTooltip } from "@/library/UI/DUZTooltip";
import { NotifyView } from "@/library/UI/NotifyView";
import { Text } from "@/library/UI/Text";
import { useContentWidth } from "@/library/UI/useContentWidth";
import { View } from "@/library/UI/View";
import { Analytics } from "@/services/Analytics";
import { slTargetAd } from "@/store/selectors/ad";
import { useActions } from "@/store/useActions";
import { keyOf } from "../../entries";
import { refuse } from "../../refuse";
import { slPhotoRemarks, slTooltips } from "../../selectors";
import { noteUpload, useUploads } from "../../uploads";
import { useEntered } from "../../useEntered";
import { useWizard } from "../../wizard";
import { StepFrame } from "../StepFrame";
import { useStepWay } from "./useStepWay";

const MOST_PHOTOS = 20;
const GAP = 16;
const RATIO = 120 / 168;

const ADVICE = [
  "• По одному фото кузова с каждой стороны;",
  "• Фото внутри салона: место водителя и пассажирские сидения;",
  "• Фото багажника и прочих деталей, которые вы хотите показать покупателю",
  `• Вы можете загрузить до ${MOST_PHOTOS} фотографий`,
];

/** The photos of the car. */
export function AddPhoto() {
  const styles = useStyles(createStyles);
  const { adsubmission } = useActions();
  const { isFromPreview, submitText, goBack, goOn } = useStepWay("addPrice", "addDescription");
  const { isEdit } = useWizard();
  const { car_id: carId } = useSelector(slTargetAd);
  const remarks = useSelector(slPhotoRemarks);
  const tooltip = useSelector(slTooltips).photo;
  const uploads = useUploads();
  const [photos = [], enter] = useEntered("images");
  const add = (files: readonly MediaFile[]) => void adsubmission.onSendImage({ carId, files });
  const goOnUploading = useEffectEvent(() => add([]));
  useEffect(() => goOnUploading(), []);
  const { ask, sheet } = usePhotoPicker({
    place: "adsubmission",
    limit: MOST_PHOTOS - photos.length,
    labelOf: (source) => (source === "camera" ? "photo" : undefined),
    onPick: add,
    lost: { subject: `ad ${carId}`, onFound: add },
  });
  const width = (useContentWidth() - GAP) / 2;
  const size = { width, height: width * RATIO };

  const failed = photos.flatMap(({ file }) => (file && uploads[file.uri] === "failed" ? file : []));
  const retry = async (files: readonly MediaFile[]) => {
    const isThere = await Promise.all(files.map(({ uri }) => File.isThere(uri)));
    for (const { uri } of files.filter((_file, place) => isThere[place])) noteUpload(uri);
    if (isThere.includes(false)) refuse("Файл больше недоступен, выберите его ещё раз");
    add([]);
  };
  const save = () => {
    const arrived = photos.filter(({ file }) => !file);
    void adsubmission.onSavePhoto({ photos: arrived });
    goOn(() => {
      Analytics.customEvent(ANALYTICS_EVENT_TYPE.ADFORM_STEP_PHOTO, { amount: arrived.length, isEdit });
      Analytics.customEvent(ANALYTICS_EVENT_TYPE.ADFORM_GO_TO_PREVIEW, { isEdit });
    });
  };
  const submit = () => {
    if (photos.length === failed.length) return refuse("Требуется загрузить хотя бы 1 фото");
    if (failed.length === 0) return save();
    Toast.alert({
      title: `${I.text("Не загружено фото")}: ${failed.length} ${I.text("из")} ${photos.length}`,
      buttons: [
        { text: I.text("Повторить"), onPress: () => void retry(failed) },
        { text: I.text("Продолжить без них"), onPress: save },
      ],
      typeIos: "alert",
    });
  };
  return (
    <>
      <StepFrame
        title="Внешний вид авто"
        board={{ title: "Добавьте фотографии", text: "Не беспокойтесь, мы замажем номера авто на фото" }}
        submitText={submitText}
        isBusy={photos.some(({ file }) => file) && failed.length < photos.filter(({ file }) => file).length}
        onSubmit={submit}
        onBack={goBack}
        hideBack={isFromPreview}
      >
        {photos.map(({ uuid = "" }, place) => {
          const remark = remarks[uuid];
          const text = remark && (remark.message || I.text("Есть проблемы с фото"));
          return text ? (
            <NotifyView key={uuid} comment={`${I.text("Фото")} ${place + 1}: ${text}`} style={styles.remark} />
          ) : null;
        })}
        <View style={styles.tiles}>
          {photos.map((photo, place) => {
            const { file, urls } = photo;
            const others = photos.filter((other) => other !== photo);
            return (
              <PhotoTile
                key={keyOf(photo)}
                name={` ${place + 1}`}
                source={file?.uri ?? (urls.url_preview || urls.url_original)}
                upload={file && (uploads[file.uri] ?? 0)}
                style={size}
                onRemove={() => enter(others)}
                onRetry={() => file && void retry([file])}
              >
                {file ? null : (
                  <TileButton
                    isLeft
                    name={place > 0 ? `${I.text("Сделать главным: фото")} ${place + 1}` : I.text("Главное фото")}
                    icon={place > 0 ? images.IC_RATING : images.IC_STAR}
                    disabled={place === 0}
                    onAction={() => enter([photo, ...others])}
                  />
                )}
              </PhotoTile>
            );
          })}
          {photos.length < MOST_PHOTOS ? (
            <AddTile
              text="Фото"
              icEmptySources={images.IC_AD_ADD_PHOTO}
              accessibilityLabel={al("adsubmission", "photo-add")}
              style={size}
              onAction={() => ask(undefined)}
            />
          ) : null}
        </View>
        <DUZTooltip tooltip={tooltip} style={styles.tooltip} />
        <Text i18n heading={2} style={styles.title}>
          Какие фото стоит добавить?
        </Text>
        <Text style={styles.advice}>{ADVICE.map(I.text).join("\n")}</Text>
      </StepFrame>
      {sheet}
    </>
  );
}

const createStyles = (({ color, simple: { fontSize, fontWeight, indent, lineHeight } }) => ({
  remark: { alignSelf: "flex-start", marginTop: 0, marginBottom: indent.s },
  tiles: { flexDirection: "row", flexWrap: "wrap", gap: GAP },
  tooltip: { marginTop: indent.l },
  title: {
    marginTop: indent.xl,
    marginBottom: indent.s,
    fontSize: fontSize.big,
    fontWeight: fontWeight.semibold,
    color: color.TEXT,
  },
  advice: { fontSize: fontSize.m, lineHeight: lineHeight.l, color: color.SECONDARY_TEXT },
})) satisfies StyleFactory;
