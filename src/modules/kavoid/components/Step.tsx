import type { ReactNode } from "react";
import { View } from "react-native";
import { images, type StyleFactory, useStyles } from "@/library/theme";
import { Image, type ImageSource } from "@/library/UI/Image";
import { Screen } from "@/library/UI/Screen";
import { Text } from "@/library/UI/Text";

interface StepProps {
  /** Closes the login; with `isInner` it goes back to the step before. */
  onLeave?(): void;
  isInner?: boolean;
  picture?: ImageSource;
  /** In Russian; translated on render. */
  title: string;
  description?: string;
  children?: ReactNode;
}

/** A page of the login: one question, and what answers it. */
export function Step({ onLeave, isInner, picture, title, description, children }: StepProps) {
  const styles = useStyles(createStyles);
  const leave = { icon: isInner ? images.IC_ARROW_LEFT : images.IC_CLOSE_SCREEN, onAction: onLeave };
  return (
    <Screen header={{ noBorder: true, leftItem: onLeave && leave }}>
      {picture ? <Image source={picture} resizeMode="contain" style={styles.picture} /> : null}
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
  picture: { alignSelf: "center", width: 160, height: 160, marginTop: indent.l },
  texts: { gap: indent.s, marginTop: indent.l, marginBottom: indent.s },
  title: { fontSize: fontSize.xl, fontWeight: fontWeight.semibold, textAlign: "center", color: color.TEXT },
  description: { fontSize: fontSize.m, lineHeight: lineHeight.m, textAlign: "center", color: color.SECONDARY_TEXT },
})) satisfies StyleFactory;
