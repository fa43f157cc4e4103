import type { ReactNode } from "react";
import { type StyleProp, View, type ViewStyle } from "react-native";
import { useStyles } from "@/library/theme";
import { checkboxRole } from "@/platform/checkboxRole";
import { Button } from "../Button";
import { useTimer } from "../useTimer";
import { type CheckState, StateBox, type StateBoxProps } from "./StateBox";
import { boxStyles } from "./styles";

export interface MultiStateCheckerProps extends StateBoxProps {
  /** Told the state that was pressed; what comes next is for the owner to say. */
  onValueChange?(shown: CheckState): void;
  /** Stands before the box and is pressed with it. */
  left?: ReactNode;
  style?: StyleProp<ViewStyle>;
  /** For automated tests. */
  accessibilityLabel?: string;
  "aria-label"?: string;
}

const CHECKED = { unchecked: false, partiallyChecked: "mixed", checked: true } as const;

/** A checkbox that can also stand for "some of them". */
export function MultiStateChecker({
  onValueChange,
  left,
  style,
  accessibilityLabel,
  "aria-label": name,
  ...box
}: MultiStateCheckerProps) {
  const styles = useStyles(boxStyles);
  const report = useTimer();
  if (box.isDummy) return <StateBox {...box} />;
  return (
    <Button
      {...checkboxRole(CHECKED[box.value])}
      aria-label={name}
      accessibilityLabel={accessibilityLabel}
      style={style}
      onAction={() => report.start(() => onValueChange?.(box.value), 0)}
    >
      <View style={styles.row}>
        {left}
        <StateBox {...box} />
      </View>
    </Button>
  );
}
