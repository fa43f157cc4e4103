import { memo } from "react";
import type { StyleProp, ViewStyle } from "react-native";
import { type StyleFactory, useStyles } from "@/library/theme";
import { Checker } from "./Checker";
import { View } from "./View";

export interface SelectItemProps {
  title?: string;
  value?: boolean;
  /** Called with the new value. */
  onAction?(value: boolean): void;
  /** The part of the title to highlight. */
  searchText?: string;
  isDummy?: boolean;
  style?: StyleProp<ViewStyle>;
  containerStyle?: StyleProp<ViewStyle>;
}

/** A checkbox row of a long list. */
export const SelectItem = memo(
  ({ title, value, onAction, searchText = "", isDummy = false, style, containerStyle }: SelectItemProps) => {
    const styles = useStyles(createStyles);
    return (
      <View accessibilityLabel="selectItem_view" style={[styles.box, containerStyle]}>
        <Checker
          title={title}
          value={value}
          onValueChange={onAction}
          searchText={searchText}
          isDummy={isDummy}
          numberOfLines={1}
          ellipsizeMode="tail"
          style={[styles.row, style]}
          textStyle={styles.title}
          checkerStyle={styles.check}
        />
      </View>
    );
  },
);

const createStyles = (({ color, simple: { borderRadius, indent, itemHeight } }) => ({
  box: { flexDirection: "row" },
  row: { flex: 1, height: itemHeight.normal, paddingHorizontal: indent.l },
  title: { flex: 1, marginLeft: 0, color: color.TEXT },
  check: { borderRadius: borderRadius.xs },
})) satisfies StyleFactory;
