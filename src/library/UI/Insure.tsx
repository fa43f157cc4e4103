import { useEffect, useEffectEvent } from "react";
import { type StyleFactory, useStyles } from "@/library/theme";
import { CheckerGroup, type CheckerGroupProps } from "./CheckerGroup";
import { View } from "./View";

interface InsureProps {
  radioGroup?: CheckerGroupProps["elements"];
  initValue?: CheckerGroupProps["initialValue"];
  onChangeCallback?: CheckerGroupProps["onChange"];
  field?: string;
  /** Called once on mount. */
  sendAnalytics(): void;
  /** For automated tests. */
  accessibilityLabel?: string;
}

/** A choice of insurances. */
export function Insure({
  radioGroup = [],
  initValue,
  onChangeCallback,
  field,
  sendAnalytics,
  accessibilityLabel,
}: InsureProps) {
  const styles = useStyles(createStyles);
  const tellShown = useEffectEvent(sendAnalytics);
  useEffect(() => {
    tellShown();
  }, []);
  return (
    <View accessibilityLabel={accessibilityLabel} style={styles.box}>
      <CheckerGroup elements={radioGroup} initialValue={initValue} onChange={onChangeCallback} field={field} />
    </View>
  );
}

const createStyles = (({ simple: { indent } }) => ({ box: { margin: indent.l } })) satisfies StyleFactory;
