import type { ReactNode, Ref } from "react";
import type { View } from "react-native";
import { type StyleFactory, useStyles } from "@/library/theme";
import { Button } from "../Button";
import { Text } from "../Text";

interface TabSwitcherButtonProps {
  ref: Ref<View>;
  /** What is no text is drawn as it is. */
  title: ReactNode;
  isActive: boolean;
  /** For the Tab key. */
  isReachable: boolean;
  onAction(): void;
}

export function TabSwitcherButton({ ref, title, isActive, isReachable, onAction }: TabSwitcherButtonProps) {
  const styles = useStyles(buttonStyles);
  return (
    <Button
      ref={ref}
      role="tab"
      aria-selected={isActive}
      focusable={isReachable}
      activeOpacity={1}
      style={styles.button}
      onAction={onAction}
    >
      {typeof title === "string" ? (
        <Text multiline={false} ellipsizeMode="tail" style={[styles.title, isActive && styles.active]}>
          {title}
        </Text>
      ) : (
        title
      )}
    </Button>
  );
}

const buttonStyles = (({ color, simple: { fontFamily, fontSize, indent, lineHeight } }) => ({
  button: {
    flex: 1,
    alignItems: "center",
    justifyContent: "center",
    overflow: "hidden",
    paddingHorizontal: indent.xs,
    borderRadius: 14,
  },
  title: {
    fontSize: fontSize.s,
    lineHeight: lineHeight.s,
    fontFamily: fontFamily.DOZaruDeduVudivod,
    textAlign: "center",
    color: color.TEXT_MEDIUM,
  },
  active: { color: color.BLACK },
})) satisfies StyleFactory;
