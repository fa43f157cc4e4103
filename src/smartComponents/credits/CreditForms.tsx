import { type ReactNode, useEffect, useEffectEvent, useId, useState, useSyncExternalStore } from "react";
import { al } from "@/library/al";
import { I } from "@/library/I";
import { type StyleFactory, useStyles } from "@/library/theme";
import { DOWNWARDS, LinearGradient } from "@/library/UI/LinearGradient";
import { RadioButton } from "@/library/UI/RadioButton";
import { ScrollShadow } from "@/library/UI/ScrollShadow";
import { ScrollView } from "@/library/UI/ScrollView";
import { Told } from "@/library/UI/Told";
import { View } from "@/library/UI/View";
import { inRoubles } from "@/library/Utils/cars";
import { type CreditAnalyticsParams, useAnalytics } from "./analytics";
import { Calculator, hasFailed } from "./Calculator";
import { CreditForm } from "./components/CreditForm";
import { DummyForm } from "./components/DummyForm";
import type { CreditPlace } from "./requests";
import { getMonthlyPayment, slForms } from "./selectors";

export interface CreditFormsProps extends CreditPlace {
  accessibilityLabel?: string;
  /** Where the forms stand, for events and leads. */
  analyticsParams?: CreditAnalyticsParams;
  /** The forms have been asked for: tells whether there are any. */
  onInit?(hasForms: boolean): void;
  /** What stands there when there is no offer, by default nothing. `onRetry` is given when they could not be loaded. */
  renderNone?(onRetry?: () => void): ReactNode;
  /** A slider is dragged: whatever scrolls around the forms has to hold still. */
  onStartChange?(): void;
  onFinishChange?(): void;
  /** A request is about to be sent. */
  onAction?(): void;
  /** That of the offer in view. */
  onChangeMonthlyPayment?(payment: { monthPayment?: number }): void;
}

/**
 * The offers of a loan, for a car or in general: each is worked out anew for what the user chooses in it. Without a car
 * they fill their parent and scroll on their own, as a list does.
 */
export function CreditForms({ endpoint = "landing", carUuid, ...rest }: CreditFormsProps) {
  // Another car has other offers, of which none may stand beside the old ones.
  return <Forms key={`${endpoint}/${carUuid}`} {...rest} endpoint={endpoint} carUuid={carUuid} />;
}

function Forms({
  accessibilityLabel,
  endpoint,
  carUuid,
  analyticsParams,
  onInit,
  renderNone,
  onStartChange,
  onFinishChange,
  onAction,
  onChangeMonthlyPayment,
}: CreditFormsProps) {
  const styles = useStyles(createStyles);
  const { sendFormShowed } = useAnalytics(analyticsParams);
  const widget = useId();
  const [calculator] = useState(() => new Calculator({ endpoint, carUuid }));
  const state = useSyncExternalStore(calculator.subscribe, calculator.get, calculator.get);
  const [chosenId, setChosenId] = useState<number>();
  const [isKnown, setKnown] = useState(false);

  const forms = slForms(state, endpoint === "landing");
  const tabs = forms.map(({ formId, title }) => ({ id: formId, text: title }));
  const shown = forms.find(({ formId }) => formId === chosenId);
  if (!shown && forms.length > 0) {
    setChosenId((forms.find(({ isDefaultOpenedGroup }) => isDefaultOpenedGroup) ?? forms[0]).formId);
  }

  const load = async () => {
    const hasForms = await calculator.load();
    if (hasForms === undefined) return;
    setKnown(true);
    onInit?.(hasForms);
    if (hasForms) sendFormShowed();
  };
  const begin = useEffectEvent(load);
  useEffect(() => {
    void begin();
    return () => calculator.stop();
  }, [calculator]);

  const hasPayment = shown && !hasFailed(state, shown.formId);
  const monthPayment = hasPayment ? getMonthlyPayment(state.forms, shown.formId) : undefined;
  const tellPayment = useEffectEvent((payment?: number) => onChangeMonthlyPayment?.({ monthPayment: payment }));
  useEffect(() => tellPayment(monthPayment), [monthPayment]);

  const values = shown && calculator.valuesOf(shown.formId);
  if (!shown || !values) {
    if (state.loading) return <DummyForm />;
    return isKnown ? renderNone?.(state.formsLoadedError ? () => void load() : undefined) : null;
  }
  return (
    <View accessibilityLabel={accessibilityLabel} style={endpoint === "landing" && styles.landing}>
      {tabs.length > 1 ? (
        <View style={styles.tabs}>
          <ScrollView horizontal scrollEnabled={tabs.length > 2} contentContainerStyle={styles.tabRow}>
            <RadioButton
              items={tabs}
              value={tabs.find(({ id }) => id === chosenId)}
              rowLen={tabs.length}
              accessibilityLabel={al(accessibilityLabel, "tabs")}
              style={styles.chips}
              itemStyle={styles.chip}
              onValueChange={({ id }: (typeof tabs)[number]) => {
                setChosenId(id);
                calculator.refresh(id);
              }}
            />
          </ScrollView>
          <ScrollShadow horizontal />
          {endpoint === "landing" ? <LinearGradient pointerEvents="none" {...DOWNWARDS} style={styles.fade} /> : null}
        </View>
      ) : null}
      <CreditForm
        // The values of the others are kept by the calculator.
        key={shown.formId}
        widget={widget}
        accessibilityLabel={`${accessibilityLabel}/${shown.formId}`}
        creditForm={shown}
        form={values}
        isLoading={state.loading}
        isLanding={endpoint === "landing"}
        calculator={calculator}
        place={{ endpoint, carUuid }}
        analyticsParams={analyticsParams}
        onStartChange={onStartChange}
        onFinishChange={onFinishChange}
        onAction={onAction}
      />
      <Told
        onlyChanges
        text={monthPayment ? `${I.text("Ежемесячный платеж")} ${inRoubles(monthPayment)}` : undefined}
      />
    </View>
  );
}

const createStyles = (({ simple: { indent } }, { screenSize }) => ({
  /** Its button stays below, the rest scrolls. */
  landing: { flex: 1 },
  tabs: { zIndex: 1, marginBottom: indent.xs },
  /** What scrolls below the tabs fades out under them. */
  fade: { position: "absolute", top: "100%", left: 0, right: 0, height: indent.m },
  tabRow: { flexGrow: 1, paddingHorizontal: indent.m, paddingTop: screenSize < 5 ? indent.m : indent.l },
  chips: { flexGrow: 1 },
  chip: { minWidth: 100, borderLeftWidth: 0 },
})) satisfies StyleFactory;
