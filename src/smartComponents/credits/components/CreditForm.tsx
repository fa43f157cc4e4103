import { useRef, useState } from "react";
import { type StyleFactory, useStyles } from "@/library/theme";
import type { FormStore } from "@/library/UI/Form";
import { LinearGradient } from "@/library/UI/LinearGradient";
import { ScrollView } from "@/library/UI/ScrollView";
import { useBottomInset } from "@/library/UI/useBottomInset";
import { View } from "@/library/UI/View";
import { links } from "@/platform/links";
import { watch } from "@/store/session";
import { useAppStore } from "@/store/useAppStore";
import { type CreditAnalyticsParams, useAnalytics } from "../analytics";
import type { Calculator } from "../Calculator";
import { type CreditStore, CreditStoreContext } from "../context";
import type { CreditFormValues } from "../formValues";
import type { CreditFormView } from "../formView";
import { needsLogin } from "../onCreditRequestUrl";
import type { CreditPlace } from "../requests";
import { useSubmit } from "../useSubmit";
import { Group } from "./Group";

interface CreditFormProps extends Pick<CreditStore, "widget"> {
  accessibilityLabel: string;
  creditForm: CreditFormView;
  form: FormStore<CreditFormValues>;
  isLoading: boolean;
  isLanding: boolean;
  calculator: Calculator;
  place: CreditPlace;
  analyticsParams?: CreditAnalyticsParams;
  onStartChange?(): void;
  onFinishChange?(): void;
  onAction?(): void;
}

/** One offer: what can be chosen, the figures for it, and the button that asks for the loan. */
export function CreditForm({
  widget,
  accessibilityLabel,
  creditForm: { formId, offerCode, groups },
  form,
  isLoading,
  isLanding,
  calculator,
  place,
  analyticsParams,
  onStartChange,
  onFinishChange,
  onAction,
}: CreditFormProps) {
  const styles = useStyles(createStyles);
  const inset = useBottomInset();
  const { sendElementTouched } = useAnalytics(analyticsParams);
  const { onSubmit } = useSubmit({ ...place, analyticsParams });
  const { getState } = useAppStore();
  const [isDragged, setDragged] = useState(false);
  const mistyped = useRef(new Set<string>());

  const store: CreditStore = {
    widget,
    form,
    isLoading,
    onSwipeStart() {
      setDragged(true);
      onStartChange?.();
    },
    onSwipeCancel() {
      setDragged(false);
      onFinishChange?.();
    },
    onMistype(field, isWrong) {
      if (isWrong) mistyped.current.add(field);
      else mistyped.current.delete(field);
    },
    onSendAnalytics: (params) => sendElementTouched({ ...params, offerCode }),
    async onSubmit(button) {
      // The press has only corrected the field: nobody asks for a sum that he hasn't seen.
      if (mistyped.current.size > 0) return;
      const isWanted = watch(getState, { car: true, screen: true });
      const leadsToBank = button.handleType === "self_request" && !needsLogin(getState());
      const endWait = leadsToBank ? links.awaitPage() : undefined;
      try {
        const values = await calculator.settle(formId);
        if (!values || !isWanted()) return;
        onAction?.();
        await onSubmit({ formId, values, offerCode, button, isWanted });
      } finally {
        endWait?.();
      }
    },
  };

  const isBelow = ({ mobileStyles }: (typeof groups)[number]) => mobileStyles.includes("bottomPanel");
  const draw = (group: (typeof groups)[number]) => (
    <Group key={group.groupId} group={group} accessibilityLabel={`${accessibilityLabel}/${group.groupId}`} />
  );
  const upper = groups.filter((group) => !isBelow(group)).map(draw);
  const lower = groups.filter(isBelow).map(draw);
  return (
    <CreditStoreContext value={store}>
      {isLanding ? (
        <ScrollView scrollEnabled={!isDragged} style={styles.scroll} contentContainerStyle={styles.end}>
          {upper}
        </ScrollView>
      ) : (
        <View style={styles.end}>{upper}</View>
      )}
      {lower.length > 0 ? (
        <View style={[styles.panel, { marginBottom: inset }]}>
          <LinearGradient pointerEvents="none" colors={SHADOW} style={styles.shadow} />
          {lower}
        </View>
      ) : null}
    </CreditStoreContext>
  );
}

const SHADOW = ["rgba(0,0,0, 0.1)", "#0000"];

const createStyles = (({ simple: { indent } }) => ({
  scroll: { flex: 1 },
  end: { paddingBottom: indent.l },
  panel: { paddingBottom: indent.l },
  shadow: { position: "absolute", left: 0, right: 0, top: -6, height: 6 },
})) satisfies StyleFactory;
