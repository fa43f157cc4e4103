import { useEffect, useEffectEvent, useRef, useState } from "react";
import { Keyboard, Vibration } from "react-native";
import { useSelector } from "react-redux";
import { ANALYTICS_EVENT_TYPE } from "@/library/constants/analytics";
import { images, type StyleFactory, useStyles, useThemeColors } from "@/library/theme";
import { ActivityIndicator } from "@/library/UI/ActivityIndicator";
import { Button } from "@/library/UI/Button";
import { useFormStore } from "@/library/UI/Form";
import { Notice } from "@/library/UI/Notice";
import type { ScrollHandle } from "@/library/UI/ScrollView";
import { View } from "@/library/UI/View";
import { isEmpty } from "@/library/Utils/objects";
import { Analytics } from "@/services/Analytics";
import type { RootState } from "@/store/types";
import { useActions } from "@/store/useActions";
import { type AdFormField, FORM_FIELDS, isAsked, isSameChoice } from "../../fields";
import { slAdFormInitValues, slEntered, slFieldConfiguration } from "../../selectors";
import { STEPS, useWizard } from "../../wizard";
import { StepFrame } from "../StepFrame";
import { DataField } from "./AddDataField";
import { useStepWay } from "./useStepWay";

/** The car, as far as the check by number hasn't told. */
export function AddData() {
  const styles = useStyles(createStyles);
  const { GRAY } = useThemeColors();
  const { adsubmission } = useActions();
  // Whoever comes back to the form finds it there, also without a network.
  const isKnown = !isEmpty(useSelector(slFormDictionaries).conditionsTypes);
  const [state, setState] = useState<"loading" | "failed" | "ready">(isKnown ? "ready" : "loading");
  const ask = () =>
    adsubmission.onGetDictionaries({
      resolve: () => setState("ready"),
      reject: () => setState((before) => (before === "ready" ? before : "failed")),
    });
  const begin = useEffectEvent(() => {
    void ask();
    void adsubmission.onInitFormDictionaries();
  });
  useEffect(() => begin(), []);

  if (state === "ready") return <DataForm />;
  return (
    <StepFrame title={STEPS.addData}>
      {state === "loading" ? (
        <View style={styles.loading}>
          <ActivityIndicator size="large" color={GRAY} />
        </View>
      ) : (
        <Notice image={images.IMG_ERROR} title="Что-то пошло не так" text="Не удалось получить необходимую информацию">
          <Button
            main
            text="Попробовать еще раз"
            onAction={() => {
              setState("loading");
              void ask();
            }}
          />
        </Notice>
      )}
    </StepFrame>
  );
}

const slFormDictionaries = ({ dictionaries }: RootState) => dictionaries.adsubmissionFieldValues;

const FOUND = { title: "Укажите доп. информацию", text: "Дополните данные о своем автомобиле для покупателя" };
const UNKNOWN = { title: "Введите данные об авто", text: "Добавьте всю информацию о продаваемом автомобиле" };

const SHAKE_MS = 100;
/** Above a field to which the form scrolls. */
const ROOM = 16;

function DataForm() {
  const styles = useStyles(createStyles);
  const { adsubmission } = useActions();
  const { isEdit } = useWizard();
  const isFound = useSelector(({ ad }: RootState) => ad.isTypeAuto);
  const { isFromPreview, submitText, goBack, goOn } = useStepWay("checkVin", "addOption");
  const entered = useSelector(slEntered);
  const known = useSelector(slAdFormInitValues);
  // They stay while the form is filled in. Whoever comes from the preview may mend all of them.
  const [open] = useState(useSelector(slFieldConfiguration));
  const fields = (isFromPreview || open.length === 0 ? FORM_FIELDS : open).filter((field) => isAsked(entered, field));
  const tops = useRef(new Map<AdFormField["id"], number>());
  const list = useRef<ScrollHandle>(null);

  const form = useFormStore({
    initial: known,
    onSubmit(values) {
      void adsubmission.onSaveFormData({ values });
      Keyboard.dismiss();
      goOn();
    },
  });
  // The preview changes the ad, too, and so may another device.
  const follow = useEffectEvent(() => {
    for (const field of FORM_FIELDS) {
      const { [field.id]: value } = form.get().values;
      if (!isSameChoice(field, value, known[field.id])) form.change(field.id, known[field.id]);
    }
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: what the ad has is taken whenever that changes
  useEffect(() => follow(), [known]);

  const submit = () => {
    void form.submit();
    const { errors } = form.get();
    const wrong = fields.find(({ id }) => errors[id]);
    if (wrong) {
      Vibration.vibrate(SHAKE_MS);
      list.current?.scrollView?.scrollTo({ y: Math.max(0, (tops.current.get(wrong.id) ?? 0) - ROOM) });
    }
    Analytics.customEvent(ANALYTICS_EVENT_TYPE.ADFORM_STEP_DATA, { isEdit });
  };
  return (
    <StepFrame
      title={STEPS.addData}
      board={isFound ? FOUND : UNKNOWN}
      submitText={submitText}
      hideBack={isFromPreview}
      scroll={{ ref: list }}
      onSubmit={submit}
      onBack={goBack}
    >
      <View style={styles.fields}>
        {fields.map((field) => (
          <View key={field.id} onLayout={({ nativeEvent }) => void tops.current.set(field.id, nativeEvent.layout.y)}>
            <DataField field={field} fields={fields} form={form} />
          </View>
        ))}
      </View>
    </StepFrame>
  );
}

const createStyles = (({ simple: { indent } }) => ({
  loading: { alignItems: "center", marginTop: 120 },
  fields: { gap: indent.xl },
})) satisfies StyleFactory;
