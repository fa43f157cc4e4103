import { useState } from "react";
import { al } from "@/library/al";
import { log } from "@/library/log";
import { type StyleFactory, useStyles, useThemeColors } from "@/library/theme";
import { Button as KitButton } from "@/library/UI/Button";
import { Text } from "@/library/UI/Text";
import { View } from "@/library/UI/View";
import { functionFast } from "@/library/Utils/timing";
import { keepFocus } from "@/platform/keepFocus";
import { useCreditStoreContext } from "../../context";
import { analyticsTag, type ButtonBlock } from "../../formView";

interface ButtonProps {
  accessibilityLabel: string;
  block: ButtonBlock;
}

const HOLD_MS = 500;

/** Asks for the loan. */
export function Button({ accessibilityLabel, block }: ButtonProps) {
  const styles = useStyles(createStyles);
  const { CAR_INFO_BTN_REQUEST } = useThemeColors();
  const { widget, isLoading, onSubmit, onSendAnalytics } = useCreditStoreContext();
  const [isBusy, setBusy] = useState(false);
  const { title, hint, state, logicType, blockType, handleType } = block;

  const submit = async () => {
    setBusy(true);
    await onSubmit(block).catch((error: unknown) => log("@func", "credits.onSubmit err", error));
    onSendAnalytics({ type: analyticsTag(block), blockType, action: handleType });
    setBusy(false);
  };
  return (
    // A field that is being typed into is left by the press itself, on all systems.
    <View accessibilityLabel={accessibilityLabel} style={styles.box} {...keepFocus}>
      <KitButton
        full
        keyDismiss
        text={title}
        accessibilityLabel={al(accessibilityLabel, "button")}
        color={CAR_INFO_BTN_REQUEST}
        enable={state === "enable"}
        isLoadBar={isLoading || isBusy}
        // One request at a time, whichever of the forms it comes from.
        onAction={() => void functionFast(`button_functionFast_${logicType}_${widget}`, submit, HOLD_MS)}
      />
      {hint ? (
        <Text accessibilityLabel={al(accessibilityLabel, "hint")} style={styles.hint}>
          {hint}
        </Text>
      ) : null}
    </View>
  );
}

const createStyles = (({ color, simple: { fontSize, indent } }) => ({
  box: { marginTop: indent.l, marginHorizontal: indent.l },
  hint: { marginTop: indent.s, fontSize: fontSize.mini, color: color.TERTIARY_TEXT, textAlign: "center" },
})) satisfies StyleFactory;
