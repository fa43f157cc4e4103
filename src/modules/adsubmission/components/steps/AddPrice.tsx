import { useRef, useState } from "react";
import { useSelector } from "react-redux";
import { ANALYTICS_EVENT_TYPE } from "@/library/constants/analytics";
import { I } from "@/library/I";
import { images, type StyleFactory, useStyles } from "@/library/theme";
import { ClearTextInput } from "@/library/UI/ClearTextInput";
import { Image } from "@/library/UI/Image";
import { Text } from "@/library/UI/Text";
import { TextInput, type TextInputHandle } from "@/library/UI/TextInput";
import { View } from "@/library/UI/View";
import { formatNumber, NO_BREAK_SPACE } from "@/library/Utils/numbers";
import { Analytics } from "@/services/Analytics";
import { useActions } from "@/store/useActions";
import { refuse } from "../../refuse";
import { slAdInitPrice, slIsEditMod } from "../../selectors";
import { StepFrame } from "../StepFrame";
import { useStepWay } from "./useStepWay";

const LOWEST_PRICE = 50_000;
const SIGN = `${NO_BREAK_SPACE}₽`;
const LABEL = `Цена авто,${SIGN}`;
/** Room for nine digits and their spaces. */
const LONGEST = 11;

/** What the car costs. */
export function AddPrice() {
  const styles = useStyles(createStyles);
  const { adsubmission } = useActions();
  const { isFromPreview, submitText, goBack, goOn } = useStepWay("addCity", "addPhoto");
  const isEdit = useSelector(slIsEditMod);
  const saved = useSelector(slAdInitPrice);
  const [price, setPrice] = useState(saved);
  const [isRefused, setRefused] = useState(false);
  const field = useRef<TextInputHandle>(null);

  const submit = () => {
    if (!price || price < LOWEST_PRICE) {
      setRefused(true);
      return refuse();
    }
    if (!isEdit || price !== saved) void adsubmission.onSavePrice({ price });
    goOn(() => Analytics.customEvent(ANALYTICS_EVENT_TYPE.ADFORM_STEP_COST, { isEdit }));
  };
  return (
    <StepFrame
      title="Цена"
      board={isEdit ? undefined : { title: "Укажите цену", text: "Постарайтесь указать среднерыночную стоимость" }}
      submitText={submitText}
      onSubmit={submit}
      onBack={goBack}
      hideBack={isFromPreview}
    >
      <View style={[styles.frame, isRefused && styles.wrongFrame]}>
        <TextInput
          ref={field}
          aria-label={I.text(LABEL)}
          placeholder={I.text(LABEL)}
          placeholderTextColor={isRefused ? styles.wrongHint.color : undefined}
          keyboardType="number-pad"
          returnKeyType="done"
          digits=" "
          maxLength={LONGEST}
          initValue={saved ? String(saved) : ""}
          style={[styles.price, styles.field, isRefused && styles.wrong]}
          onChangeText={(digits) => {
            setPrice(Number(digits) || undefined);
            setRefused(false);
          }}
        />
        {price ? (
          // Lies over the field: the same digits, unseen, and then the sign.
          <View aria-hidden style={styles.suffix}>
            <Text style={[styles.price, styles.unseen]}>{formatNumber(price, " ")}</Text>
            <Text style={[styles.price, isRefused && styles.wrong]}>{SIGN}</Text>
          </View>
        ) : null}
        <ClearTextInput isShow={Boolean(price)} onAction={() => field.current?.clear()} />
      </View>
      <View aria-live="polite">
        {isRefused ? (
          <View style={styles.reason}>
            <Image source={images.IC_ALERT} color={styles.wrong.color} style={styles.icon} />
            <Text style={[styles.wrong, styles.reasonText]}>
              {I.text(
                `К сожалению, мы не публикуем объявления о продаже автомобилей cтоимостью ниже ${formatNumber(LOWEST_PRICE, " ")}${SIGN}`,
              )}
            </Text>
          </View>
        ) : null}
      </View>
    </StepFrame>
  );
}

const createStyles = (({ color, simple }) => {
  const { border, borderRadius, fontFamily, fontSize, indent, itemHeight, lineHeight } = simple;
  return {
    frame: {
      flexDirection: "row",
      alignItems: "center",
      height: itemHeight.m,
      paddingRight: indent.l,
      borderWidth: border.normal,
      borderColor: color.GRAY_BORDER,
      borderRadius: borderRadius.normal,
      backgroundColor: color.WHITE,
    },
    wrongFrame: { borderColor: color.NOTIFY },
    price: { fontSize: fontSize.m, fontFamily: fontFamily.DOZaruDeduVudivod, color: color.TEXT },
    field: { flex: 1, minWidth: 0, alignSelf: "stretch", paddingVertical: 0, paddingHorizontal: indent.l },
    suffix: { position: "absolute", left: indent.l, flexDirection: "row", pointerEvents: "none" },
    unseen: { opacity: 0 },
    wrong: { color: color.NOTIFY },
    wrongHint: { color: color.NOTIFY_PLACEHOLDER },
    reason: { flexDirection: "row", alignItems: "center", gap: indent.s, marginTop: indent.s },
    reasonText: { flex: 1, fontSize: fontSize.s, lineHeight: lineHeight.s },
    icon: { width: 24, height: 24 },
  };
}) satisfies StyleFactory;
