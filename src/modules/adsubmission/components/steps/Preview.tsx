import { useSelector } from "react-redux";
import { ANALYTICS_EVENT_TYPE } from "@/library/constants/analytics";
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
import { isEmpty } from "@/library/Utils/objects";
import { safeCall } from "@/library/Utils/timing";
import { Analytics } from "@/services/Analytics";
import type { RootState } from "@/store/types";
import { useActions } from "@/store/useActions";
import { HAS_REMARKS } from "../../actions/toasts";
import {
  hasOpenRemarks,
  slAddingAutoInfo,
  slAdReview,
  slPhotoRemarks,
  slVerifiedCarCharacteristics,
} from "../../selectors";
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
  const { description, option, doc, message, state, city, price, photo } = useSelector(slVerifiedCarCharacteristics);

  const link = (title: string, event: string, onOpen: () => void, more?: Partial<AdLink>): AdLink => ({
    title,
    ...more,
    onAction: () =>
      safeCall(event, () => {
        Analytics.customEvent(event, { isEdit });
        onOpen();
      }),
  });
  const toStep = (step: StepName) => () => goTo(step, { prevScreen: "preview" });
  const openConditions = () =>
    open("list", {
      listType: "stateStatus",
      title: I.text("Состояние"),
      selected: state.id,
      onSelect: (value) => void adsubmission.onSaveCondition({ value }),
    });

  const options = Object.values(option).flatMap(({ data }) => data.map(({ title }) => title));
  const openData = link("Изменить", EVENT.ADFORM_PREVIEW_DATA_CHANGE, toStep("addData"));
  return {
    openData() {
      // The form needs the models of this brand.
      void adsubmission.onInitFormDictionaries();
      openData.onAction();
    },
    texts: [
      link(
        description ? "Изменить описание" : "Добавить описание",
        EVENT.ADFORM_PREVIEW_DESCRIPTION,
        toStep("addDescription"),
        { icon: images.IC_DESCRIPTION },
      ),
      link(options.join(", ") || "Добавить опции", EVENT.ADFORM_PREVIEW_OPTION, toStep("addOption"), {
        icon: images.IC_OPTION,
        name: options.length > 0 ? I.text("Изменить опции") : undefined,
      }),
      link(
        isEmpty(doc) ? "Добавить документы" : "Изменить документы",
        EVENT.ADFORM_PREVIEW_DOC,
        () => open("doc", {}),
        { icon: images.IC_MESSAGE },
      ),
      link(
        message ? "Изменить сообщение модератору" : "Сообщение модератору",
        EVENT.ADFORM_PREVIEW_MES_FOR_MODERATOR,
        () => open("messageForModerator", {}),
        { icon: images.IC_DOC },
      ),
    ],
    facts: [
      link("Состояние", EVENT.ADFORM_PREVIEW_CONDITION, openConditions, { value: state.title }),
      link("Город", EVENT.ADFORM_PREVIEW_CITY, toStep("addCity"), { value: city?.name }),
      link("Цена", EVENT.ADFORM_PREVIEW_COST, toStep("addPrice"), { value: price }),
      link("Фото", EVENT.ADFORM_PREVIEW_PHOTO, toStep("addPhoto"), {
        value: photo.length > 0 ? `${photo.length} ${I.text("фото")}` : undefined,
      }),
    ],
  };
}

/** The ad as buyers will see it, what moderators say of it, and the way into each of its parts. */
export function Preview() {
  const styles = useStyles(createStyles);
  const { adsubmission } = useActions();
  const wizard = useWizard();
  const { isEdit } = wizard;
  // What is sent is what stands here.
  const isSaving = useSelector(slIsSaving);
  const { name, city } = useSelector(slAddingAutoInfo);
  const { characteristics, details, photo: photos } = useSelector(slVerifiedCarCharacteristics);
  const review = useSelector(slAdReview);
  const photoRemarks = useSelector(slPhotoRemarks);
  const { openData, texts, facts } = useAdLinks();
  const { label, review_data: remarks } = review;

  const publish = async () => {
    if (!wizard.isSettled()) return;
    if (hasOpenRemarks(remarks)) return Toast.short(I.text(HAS_REMARKS));
    Analytics.customEvent(EVENT.ADFORM_PREVIEW_PRESS_PUBLISH, { isEdit });
    const missing = await adsubmission.onSaveAd();
    if (missing) wizard.goTo(stepOf(missing), { prevScreen: "preview" });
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
          {city ? <Text style={styles.city}>{city}</Text> : null}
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
                onAction={openData}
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
