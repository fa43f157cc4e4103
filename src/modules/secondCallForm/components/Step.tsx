import { type ReactNode, useEffect, useEffectEvent, useState } from "react";
import { StepButtons } from "@/library/screens/Steps";
import { type StyleFactory, useStyles } from "@/library/theme";
import { BottomToolPanel } from "@/library/UI/BottomToolPanel";
import { ButtonsFrame } from "@/library/UI/ButtonsFrame";
import { FieldOrder } from "@/library/UI/Form";
import { Padded } from "@/library/UI/Screen";
import { type KitScrollViewProps, ScrollView } from "@/library/UI/ScrollView";
import { View } from "@/library/UI/View";
import { Analytics } from "@/services/Analytics";
import { useFormNavigation } from "../steps";
import { FIELD_NAMES, FieldOrderContext } from "./fields";

interface StepProps {
  /** By this name analytics knows the step. */
  info: "personal" | "docs" | "family" | "work" | "agreement";
  form: { submit(): Promise<void>; get(): { errors: Partial<Record<string, string>> } };
  isBusy?: boolean;
  isFirst?: boolean;
  scroll?: KitScrollViewProps;
  children: ReactNode;
}

/** The frame of a step: its form scrolls above the buttons that lead on and back. */
export function Step({ info, form, isBusy, isFirst, scroll, children }: StepProps) {
  const styles = useStyles(createStyles);
  const { back } = useFormNavigation();
  const [order] = useState(() => new FieldOrder(FIELD_NAMES));
  const report = useEffectEvent(() => Analytics.sendEvent.secondCallLanding.shownFormStep({ info }));
  useEffect(() => report(), []);

  const submit = async () => {
    await form.submit();
    const { errors } = form.get();
    order.focusFirst((name) => errors[name]);
  };
  return (
    <FieldOrderContext value={order}>
      <View late isShow style={styles.step}>
        <ButtonsFrame style={styles.step}>
          <ScrollView keyboardScrolling showsVerticalScrollIndicator {...scroll} style={styles.content}>
            <Padded>{children}</Padded>
          </ScrollView>
          <BottomToolPanel positionAbsolute={false}>
            <StepButtons
              name="secondCallForm"
              submitText="Далее"
              isBusy={isBusy}
              onSubmit={() => void submit()}
              onBack={back}
              hideBack={isFirst}
            />
          </BottomToolPanel>
        </ButtonsFrame>
      </View>
    </FieldOrderContext>
  );
}

const createStyles = (() => ({
  step: { flex: 1 },
  content: { flex: 1 },
})) satisfies StyleFactory;
