import { type ReactNode, useEffect, useEffectEvent, useState } from "react";
import { StepButtons } from "@/library/screens/Steps";
import { images, type StyleFactory, useStyles } from "@/library/theme";
import { BottomToolPanel } from "@/library/UI/BottomToolPanel";
import { Button } from "@/library/UI/Button";
import { ButtonsFrame } from "@/library/UI/ButtonsFrame";
import { Image } from "@/library/UI/Image";
import { Padded } from "@/library/UI/Screen";
import { type KitScrollViewProps, ScrollView } from "@/library/UI/ScrollView";
import { Text } from "@/library/UI/Text";
import { View } from "@/library/UI/View";
import { KeyboardBar } from "@/platform/KeyboardBar";
import { Analytics } from "@/services/Analytics";
import { useFormNavigation } from "../steps";
import { FieldOrder, FieldOrderContext } from "./fieldOrder";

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
  const [order] = useState(() => new FieldOrder(`secondCallForm_${info}`));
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
          <ScrollView
            keyboardScrolling
            showsVerticalScrollIndicator
            keyboardShouldPersistTaps="handled"
            {...scroll}
            style={styles.content}
          >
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
      <KeyboardBar id={order.id}>
        <View style={styles.bar}>
          <Button aria-label="Предыдущее поле" style={styles.key} onAction={() => order.move(-1)}>
            <Image source={images.IC_ARROW_DOWN} resizeMode="contain" style={[styles.arrow, styles.up]} />
          </Button>
          <Button aria-label="Следующее поле" style={styles.key} onAction={() => order.move(1)}>
            <Image source={images.IC_ARROW_DOWN} resizeMode="contain" style={styles.arrow} />
          </Button>
          <View style={styles.gap} />
          <Button keyDismiss style={styles.key}>
            <Text i18n style={styles.done}>
              Готово
            </Text>
          </Button>
        </View>
      </KeyboardBar>
    </FieldOrderContext>
  );
}

const createStyles = (({ color, simple: { fontSize, fontWeight, indent, itemHeight } }) => ({
  step: { flex: 1 },
  content: { flex: 1 },
  bar: { flexDirection: "row", height: itemHeight.s, backgroundColor: color.GRAY_LIGHT },
  key: { minWidth: itemHeight.s, alignItems: "center", justifyContent: "center", paddingHorizontal: indent.m },
  arrow: { width: 16, height: 16 },
  up: { transform: [{ rotate: "180deg" }] },
  gap: { flex: 1 },
  done: { fontSize: fontSize.m, fontWeight: fontWeight.semibold, color: color.MAIN },
})) satisfies StyleFactory;
