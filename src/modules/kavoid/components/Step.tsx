import type { ReactNode } from "react";
import { View } from "react-native";
import { images, type StyleFactory, useStyles } from "@/library/theme";
import { Screen } from "@/library/UI/Screen";
import { Text } from "@/library/UI/Text";

interface StepProps {
  /** Closes the login; with `isInner` it goes back to the step before. */
  onLeave?(): void;
  isInner?: boolean;
  /** In Russian; translated on render. */
  title: string;
  description?: string;
  children?: ReactNode;
}

/** A page of the login: one question, and what answers it. */
export function Step({ onLeave, isInner, title, description, children }: StepProps) {
  const styles = useStyles(createStyles);
  const leave = { icon: isInner ? images.IC_ARROW_LEFT : images.IC_CLOSE_SCREEN, onAction: onLeave };
  return (
    <Screen header={{ noBorder: true, leftItem: onLeave && leave }}>
      <View style={styles.texts}>
        <Text i18n heading={1} style={styles.title}>
          {title}
        </Text>
        {description ? (
          <Text i18n style={styles.description}>
            {description}
          </Text>
        ) : null}
      </View>
      {children}
    </Screen>
  );
}

const createStyles = (({ color, simple: { fontSize, fontWeight, indent, lineHeight } }) => ({
  texts: { gap: indent.s, marginTop: indent.l, marginBottom: indent.s },
  title: { fontSize: fontSize.xl, fontWeight: fontWeight.semibold, textAlign: "center", color: color.TEXT },
  description: { fontSize: fontSize.m, lineHeight: lineHeight.m, textAlign: "center", color: color.SECONDARY_TEXT },
})) satisfies StyleFactory;
