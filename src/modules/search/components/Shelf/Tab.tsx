import { useEffect } from "react";
import { ANALYTICS_EVENT_TYPE } from "@/library/constants/analytics";
import { type StyleFactory, Theme, useStyles } from "@/library/theme";
import { Button } from "@/library/UI/Button";
import { Text } from "@/library/UI/Text";
import { View } from "@/library/UI/View";
import { checkboxRole } from "@/platform/accessibility";
import { Analytics } from "@/services/Analytics";
import type { ShelfTab } from "../../selectors";
import { getShelfTabConstants } from "./constants";

interface TabProps extends Omit<ShelfTab, "id"> {
  isSelected: boolean;
  onPress(alias: string, startIndex: number): void;
  onWidth(alias: string, width: number): void;
}

/** The name of a group of services. */
export function Tab({ alias, title, startIndex, isDummy = false, isSelected, onPress, onWidth }: TabProps) {
  const styles = useStyles(createStyles);
  useEffect(() => {
    if (!isDummy) Analytics.customEvent(ANALYTICS_EVENT_TYPE.SHELF_TAB_VIEW, { type: alias });
  }, [alias, isDummy]);
  const press = () => {
    if (isDummy) return;
    Analytics.customEvent(ANALYTICS_EVENT_TYPE.SHELF_TAB_PRESS, { type: alias });
    onPress(alias, startIndex);
  };
  return (
    <Button
      {...checkboxRole(isSelected, "radio")}
      disabled={isDummy}
      hitSlop={HIT_SLOP}
      onAction={press}
      onLayout={({ nativeEvent }) => onWidth(alias, nativeEvent.layout.width)}
    >
      <View style={styles.place}>
        <Text isDummy={isDummy} dummyStyle={styles.dummy} style={styles.title}>
          {title}
        </Text>
      </View>
    </Button>
  );
}

const { tabHeight, tabGap } = Theme.createStyleContants(getShelfTabConstants);
const HIT_SLOP = { top: 8, bottom: 8 };

const createStyles = (({ color, simple: { fontSize, fontWeight, lineHeight, borderRadius } }) => ({
  place: { height: tabHeight, marginRight: tabGap },
  title: {
    fontSize: fontSize.normal,
    lineHeight: lineHeight.m,
    fontWeight: fontWeight.semibold,
    color: color.DARK,
  },
  dummy: { minWidth: 80, borderRadius: borderRadius.normal, overflow: "hidden" },
})) satisfies StyleFactory;
