import { useSelector } from "react-redux";
import { ANALYTICS_EVENT_TYPE, type EventName } from "@/library/constants/analytics";
import { AD_STATUS_TYPE } from "@/library/constants/cars";
import { I } from "@/library/I";
import { Toast } from "@/library/Toast";
import { images, type StyleFactory, useStyles } from "@/library/theme";
import { AdComment } from "@/library/UI/AdComment";
import { Button } from "@/library/UI/Button";
import { CharacteristicsList } from "@/library/UI/CharacteristicsList";
import { GalleryHeader } from "@/library/UI/GalleryHeader";
import { Image } from "@/library/UI/Image";
import { NotifyView } from "@/library/UI/NotifyView";
import { ScrollView } from "@/library/UI/ScrollView";
import { Tag } from "@/library/UI/Tag";
import { Text } from "@/library/UI/Text";
import { View } from "@/library/UI/View";
import { inRoubles } from "@/library/Utils/cars";
import { isEmpty } from "@/library/Utils/objects";
import { safeCall } from "@/library/Utils/timing";
import { Analytics } from "@/services/Analytics";
import type { RootState } from "@/store/types";
import { useActions } from "@/store/useActions";
import { HAS_REMARKS } from "../../actions/toasts";
import { listOptions } from "../../entries";
import { hasOpenRemarks, slAdReview, slDraft, slPhotoRemarks, slVerifiedCarCharacteristics } from "../../selectors";
import { ADSUBMISSION_SAVE_AD } from "../../types";
import { type StepName, stepOf, useWizard } from "../../wizard";
import { InfoBoard, StepFrame } from "../StepFrame";
import { CarPhotos } from "./CarPhotos";
import { type AdLink, LinkBox } from "./LinkBox";

const EVENT = ANALYTICS_EVENT_TYPE;
const PRIVACY =
  "Мы не покажем ваши ФИО и номер телефона на странице объявления. Все общение с покупателем будет вести ваш личный помощник.";

/** On what stands in each box. */
const ABOVE_TEXTS = ["description", "option_groups", "driver_license", "ptsFront", "ptsBack", "stsFront", "stsBack"];
const ABOVE_FACTS = ["condition", "city", "price"];

const slIsSaving = ({ loaded }: RootState) => Boolean(loaded[ADSUBMISSION_SAVE_AD]);

/** The rows that lead to the parts of the ad. */
function useAdLinks() {
  const { adsubmission } = useActions();
  const { goTo, open, isEdit } = useWizard();
  const {
    description,
    option_groups,
    documents,
    message,
    condition,
    city,
    price,
    images: photos,
  } = useSelector(slDraft);
  const options = listOptions(option_groups).map(({ name }) => name);

  const link = (event: EventName, to: StepName | (() => void), row: Omit<AdLink, "onAction">): AdLink => ({
    ...row,
    onAction: () =>
      safeCall(event, () => {
        Analytics.customEvent(event, { isEdit });
        if (typeof to === "string") goTo(to, { prevScreen: "preview" });
        else to();
      }),
  });
  const openConditions = () =>
    open("list", {
      listType: "stateStatus",
      title: I.text("Состояние"),
      selected: condition?.code,
      onSelect: (value) => void adsubmission.onSaveCondition({ value }),
    });
  return {
    data: link(EVENT.ADFORM_PREVIEW_DATA_CHANGE, "addData", { title: "Изменить" }),
    texts: [
      link(EVENT.ADFORM_PREVIEW_DESCRIPTION, "addDescription", {
        title: description ? "Изменить описание" : "Добавить описание",
        icon: images.IC_DESCRIPTION,
      }),
      link(EVENT.ADFORM_PREVIEW_OPTION, "addOption", {
        title: options.join(", ") || "Добавить опции",
        name: options.length > 0 ? I.text("Изменить опции") : undefined,
        icon: images.IC_OPTION,
      }),
      link(EVENT.ADFORM_PREVIEW_DOC, () => open("doc", {}), {
        title: isEmpty(documents) ? "Добавить документы" : "Изменить документы",
        icon: images.IC_MESSAGE,
      }),
      link(EVENT.ADFORM_PREVIEW_MES_FOR_MODERATOR, () => open("messageForModerator", {}), {
        title: message ? "Изменить сообщение модератору" : "Сообщение модератору",
        icon: images.IC_DOC,
      }),
    ],
    facts: [
      link(EVENT.ADFORM_PREVIEW_CONDITION, openConditions, { title: "Состояние", value: condition?.name }),
      link(EVENT.ADFORM_PREVIEW_CITY, "addCity", { title: "Город", value: city?.name }),
      link(EVENT.ADFORM_PREVIEW_COST, "addPrice", { title: "Цена", value: price ? inRoubles(price) : undefined }),
      link(EVENT.ADFORM_PREVIEW_PHOTO, "addPhoto", {
        title: "Фото",
        value: photos?.length ? `${photos.length} ${I.text("фото")}` : undefined,
      }),
    ],
  };
}

/** The ad as buyers will see it, what moderators say of it, and the way into each of its parts. */
export function Preview() {
  const styles = useStyles(createStyles);
  const { adsubmission } = useActions();
  const { isEdit, goTo } = useWizard();
  // What is sent is what stands here.
  const isSaving = useSelector(slIsSaving);
  const { brand, model, folder, city, images: known = [] } = useSelector(slDraft);
  const name = [brand, model, folder].flatMap((part) => part?.name || []).join(" ");
  const photos = known.map(({ uuid, urls }, id) => ({
    id,
    uuid,
    source: { uri: urls.url_preview || urls.url_original },
  }));
  const { characteristics, details } = useSelector(slVerifiedCarCharacteristics);
  const review = useSelector(slAdReview);
  const photoRemarks = useSelector(slPhotoRemarks);
  const { data, texts, facts } = useAdLinks();
  const { label, review_data: remarks } = review;

  const publish = async () => {
    if (hasOpenRemarks(remarks)) return Toast.short(I.text(HAS_REMARKS));
    Analytics.customEvent(EVENT.ADFORM_PREVIEW_PRESS_PUBLISH, { isEdit });
    const missing = await adsubmission.onSaveAd();
    if (missing) goTo(stepOf(missing), { prevScreen: "preview" });
  };
  const openPhoto = (initPosition: number) =>
    void adsubmission.onOpenGallery({
      initPosition,
      galleryPhoto: photos,
      renderHeader: (gallery) => <GalleryHeader {...gallery} />,
    });
  const listRemarks = (keys: readonly string[]) =>
    keys.map((key) => <NotifyView key={key} comment={remarks[key]?.message} style={styles.remark} />);
  return (
    <StepFrame
      isList
      title="Предпросмотр объявления"
      submitText="Подтвердить и опубликовать"
      isBusy={isSaving}
      onSubmit={() => void publish()}
    >
      <ScrollView style={styles.scroll} contentContainerStyle={styles.content}>
        {isEdit ? null : (
          <View style={styles.board}>
            <InfoBoard title="Предросмотр объявления" text="Проверьте все данные и добавьте недостающую информацию" />
          </View>
        )}
        {photos.length > 0 ? <CarPhotos photos={photos} remarks={photoRemarks} onOpen={openPhoto} /> : null}
        <View style={styles.part}>
          {name ? (
            <Text heading={2} style={styles.name}>
              {name}
            </Text>
          ) : null}
          {city?.name ? <Text style={styles.city}>{city.name}</Text> : null}
        </View>
        {review.status === AD_STATUS_TYPE.REJECTED ? (
          <View style={[styles.part, styles.verdict]}>
            {label ? (
              <Tag
                text={label.title}
                icon={label.icon}
                iconSize={14}
                textColor={label.text_color}
                backgroundColor={label.color}
                accessibilityLabel={`cardauto_badge_${label.code}`}
              />
            ) : null}
            <AdComment adInfo={review} messageContainerStyle={styles.notes} />
          </View>
        ) : null}
        <View style={[styles.part, styles.divided]}>
          <CharacteristicsList
            characteristics={characteristics}
            detailsCar={details}
            renderFooter={() => (
              <Button
                aria-label={I.text("Изменить данные об авто")}
                hitSlop={8}
                disabled={isSaving}
                style={styles.head}
                onAction={data.onAction}
              >
                <Text i18n heading={2} style={styles.headText}>
                  Данные об авто
                </Text>
                <Text i18n style={styles.change}>
                  Изменить
                </Text>
              </Button>
            )}
          />
        </View>
        <View style={[styles.part, styles.divided, styles.links]}>
          <View style={styles.remarks}>{listRemarks(ABOVE_TEXTS)}</View>
          <LinkBox links={texts} disabled={isSaving} />
          <View style={styles.remarks}>
            {listRemarks(ABOVE_FACTS)}
            {isEmpty(photoRemarks) ? null : (
              <NotifyView comment={I.text("Есть проблемы с фото")} style={styles.remark} />
            )}
          </View>
          <LinkBox links={facts} disabled={isSaving} />
          <View style={styles.privacy}>
            <Image source={images.IC_INFO_2} style={styles.privacyIcon} />
            <Text i18n style={styles.privacyText}>
              {PRIVACY}
            </Text>
          </View>
        </View>
      </ScrollView>
    </StepFrame>
  );
}

const createStyles = (({ color, simple }) => {
  const { borderRadius, fontSize, fontWeight, indent, lineHeight } = simple;
  return {
    scroll: { flex: 1 },
    content: { paddingBottom: indent.xl },
    board: { paddingHorizontal: indent.l, paddingTop: indent.l },
    part: { marginHorizontal: indent.l },
    name: { marginTop: indent.xl, fontSize: 24, lineHeight: 30, fontWeight: fontWeight.semibold, color: color.TEXT },
    city: { marginTop: indent.xs, fontSize: fontSize.s, color: color.TERTIARY_TEXT },
    verdict: { alignItems: "flex-start", marginTop: indent.l },
    notes: { alignSelf: "stretch" },
    divided: { marginTop: indent.l, borderTopWidth: 1, borderColor: color.BORDER_CAR_INFO },
    head: { flexDirection: "row", alignItems: "center", gap: indent.s },
    headText: { flex: 1, fontSize: 20, fontWeight: fontWeight.semibold, color: color.TEXT },
    change: {
      paddingVertical: indent.xs,
      paddingHorizontal: indent.m,
      borderWidth: 1,
      borderColor: color.MAIN,
      borderRadius: borderRadius.normal,
      fontSize: fontSize.s,
      fontWeight: fontWeight.semibold,
      color: color.MAIN,
    },
    links: { marginTop: -indent.l },
    remarks: { alignItems: "flex-start", minHeight: indent.s, marginVertical: indent.s },
    remark: { marginTop: indent.s },
    privacy: { flexDirection: "row", gap: indent.s, marginTop: indent.xl },
    privacyIcon: { width: 24, height: 24 },
    privacyText: { flex: 1, fontSize: fontSize.s, lineHeight: lineHeight.s, color: color.SECONDARY_TEXT },
  };
}) satisfies StyleFactory;
