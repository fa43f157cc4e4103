import { useState } from "react";
import { al } from "@/library/al";
import { I } from "@/library/I";
import { StepProgress, useStepTitle } from "@/library/screens/Steps";
import { images, useThemeColors } from "@/library/theme";
import { BottomSheet } from "@/library/UI/BottomSheet";
import { Button } from "@/library/UI/Button";
import { Header, type HeaderProps } from "@/library/UI/Header";
import { SLIDE_MS } from "@/library/UI/Sheet";
import { Text } from "@/library/UI/Text";
import { useTimer } from "@/library/UI/useTimer";
import { View } from "@/library/UI/View";
import { safeCall } from "@/library/Utils/timing";
import { STEP_NAMES, STEPS, type StepName } from "../wizard";

/** The bar of the wizard has a cross. */
export const closeBy = (onAction: () => void): HeaderProps => ({
  accessibilityLabel: al("adsubmission", "header"),
  leftItem: {
    icon: images.IC_CLOSE_SCREEN,
    iconStyle: { width: 16, height: 16 },
    iconColor: "DARK",
    onAction,
  },
});

/** The sheet is gone before the wizard closes below it. */
const LEAVE_MS = SLIDE_MS + 100;

/** Above the steps of a new ad: which one it is, and how many are done. The cross says that nothing is lost. */
export function TopBar({ step, onClose }: { step: StepName; onClose(): void }) {
  const colors = useThemeColors();
  const [isAsked, setAsked] = useState(false);
  const leaving = useTimer();
  const leave = () => {
    setAsked(false);
    safeCall("ad_close", () => leaving.start(onClose, LEAVE_MS));
  };
  return (
    <>
      <Header
        {...closeBy(step === "checkVin" ? onClose : () => setAsked(true))}
        noBorder
        centerItem={useStepTitle(STEPS[step])}
      />
      <StepProgress
        done={(STEP_NAMES.indexOf(step) + 1) / STEP_NAMES.length}
        aria-label={I.text("Заполнение объявления")}
        accessibilityLabel={al("adsubmission", "progressbar", step)}
      />
      <BottomSheet isShow={isAsked} title="Завершить заполнение объявления?" onClose={() => setAsked(false)}>
        <Text i18n style={CENTRED}>
          Сохраним объявление в черновиках
        </Text>
        <View style={ROW}>
          <Button
            main
            text="Выйти"
            icon={images.IC_CLOSE}
            iconStyle={CROSS}
            iconColor={colors.GRAY}
            textStyle={{ color: colors.GRAY }}
            color={colors.BACKGROUND_CONTRAST}
            containerStyle={HALF}
            onAction={leave}
          />
          <Button main text="Остаться" containerStyle={HALF} onAction={() => setAsked(false)} />
        </View>
      </BottomSheet>
    </>
  );
}

const CENTRED = { textAlign: "center" } as const;
const ROW = { flexDirection: "row", gap: 16 } as const;
const HALF = { flex: 1 };
const CROSS = { width: 12, height: 12 };
