import { useSelector } from "react-redux";
import { al } from "@/library/al";
import { ANALYTICS_EVENT_TYPE } from "@/library/constants/analytics";
import { I } from "@/library/I";
import { images, type StyleFactory, useStyles } from "@/library/theme";
import { Button } from "@/library/UI/Button";
import { usePhotoPicker } from "@/library/UI/DocList";
import { DUZTooltip } from "@/library/UI/DUZTooltip";
import { Image } from "@/library/UI/Image";
import { NotifyView } from "@/library/UI/NotifyView";
import { Text } from "@/library/UI/Text";
import { useContentWidth } from "@/library/UI/useContentWidth";
import { View } from "@/library/UI/View";
import { Analytics } from "@/services/Analytics";
import { slTargetAd } from "@/store/selectors/ad";
import { useActions } from "@/store/useActions";
import { refuse } from "../../refuse";
import { slPhotoRemarks, slTooltips } from "../../selectors";
import { useWizard } from "../../wizard";
import { StepFrame } from "../StepFrame";
import { PhotoTile } from "./PhotoTile";
import { isUploading, useAlbum } from "./useAlbum";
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
  const { shots, add, retry, remove, putFirst } = useAlbum();
  const { ask, sheet } = usePhotoPicker({
    place: "adsubmission",
    limit: MOST_PHOTOS - shots.length,
    labelOf: (source) => (source === "camera" ? "photo" : undefined),
    onPick: add,
    lost: { subject: `ad ${carId}`, onFound: add },
  });
  const width = (useContentWidth() - GAP) / 2;
  const size = { width, height: width * RATIO };

  const submit = () => {
    const photos = shots.flatMap(({ photo }) => photo ?? []);
    if (photos.length === 0) return refuse("Требуется загрузить хотя бы 1 фото");
    void adsubmission.onSavePhoto({ photos });
    goOn(() => {
      Analytics.customEvent(ANALYTICS_EVENT_TYPE.ADFORM_STEP_PHOTO, { amount: photos.length, isEdit });
      Analytics.customEvent(ANALYTICS_EVENT_TYPE.ADFORM_GO_TO_PREVIEW, { isEdit });
    });
  };
  return (
    <>
      <StepFrame
        title="Внешний вид авто"
        board={{ title: "Добавьте фотографии", text: "Не беспокойтесь, мы замажем номера авто на фото" }}
        submitText={submitText}
        isBusy={shots.some(isUploading)}
        onSubmit={submit}
        onBack={goBack}
        hideBack={isFromPreview}
      >
        {shots.map(({ id, photo }, index) => {
          const remark = remarks[photo?.uuid ?? ""];
          const text = remark && (remark.message || I.text("Есть проблемы с фото"));
          return text ? (
            <NotifyView key={id} comment={`${I.text("Фото")} ${index + 1}: ${text}`} style={styles.remark} />
          ) : null;
        })}
        <View style={styles.tiles}>
          {shots.map((shot, index) => (
            <PhotoTile
              key={shot.id}
              shot={shot}
              place={index + 1}
              style={size}
              onRemove={() => remove(shot.id)}
              onPutFirst={() => putFirst(shot.id)}
              onRetry={() => shot.file && retry(shot.file)}
            />
          ))}
          {shots.length < MOST_PHOTOS ? (
            <Button
              scale
              accessibilityLabel={al("adsubmission", "photo-add")}
              containerStyle={size}
              style={[size, styles.add]}
              onAction={() => ask(undefined)}
            >
              <Image source={images.IC_AD_ADD_PHOTO} color={styles.addText.color} style={styles.addIcon} />
              <Text i18n style={styles.addText}>
                Фото
              </Text>
            </Button>
          ) : null}
        </View>
        {tooltip ? (
          <View style={styles.tooltip}>
            <DUZTooltip tooltip={tooltip} />
          </View>
        ) : null}
        <Text i18n heading={2} style={styles.title}>
          Какие фото стоит добавить?
        </Text>
        <Text style={styles.advice}>{ADVICE.map(I.text).join("\n")}</Text>
      </StepFrame>
      {sheet}
    </>
  );
}

const createStyles = (({ color, simple: { borderRadius, fontSize, fontWeight, indent, lineHeight } }) => ({
  remark: { alignSelf: "flex-start", marginTop: 0, marginBottom: indent.s },
  tiles: { flexDirection: "row", flexWrap: "wrap", gap: GAP },
  add: {
    alignItems: "center",
    justifyContent: "center",
    borderRadius: borderRadius.s,
    backgroundColor: color.IMAGE_DUMMY,
  },
  addIcon: { width: 40, height: 40 },
  addText: { marginTop: indent.xs, fontSize: fontSize.s, color: color.MAIN },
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
