import { memo, type ReactNode } from "react";
import { View } from "react-native";
import { useStyles } from "@/library/theme";
import { Button } from "../../../Button";
import { Skeleton, useSkeleton } from "../../../Skeleton";
import { Line } from "./Line";
import { cardStyles, FOOTER_HEIGHT } from "./styles";

export { FOOTER_HEIGHT };

interface ActionButtonProps {
  onPress?(): void;
  children?: ReactNode;
  "aria-label"?: string;
}

export const FooterActionButton = memo(({ onPress, children, "aria-label": name }: ActionButtonProps) => {
  const styles = useStyles(cardStyles);
  const { enabled } = useSkeleton();
  if (enabled) return <Skeleton.View width={FOOTER_HEIGHT} height={FOOTER_HEIGHT} />;
  return (
    <Button aria-label={name} style={styles.footerButton} onAction={onPress}>
      {children}
    </Button>
  );
});

interface FooterTextProps {
  children?: ReactNode;
  /** Gives way to what stands beside it. */
  shrink?: boolean;
}

export const FooterText = memo(({ children, shrink = true }: FooterTextProps) => {
  const styles = useStyles(cardStyles);
  return <Line style={[styles.footerText, shrink && styles.shrinking]}>{children}</Line>;
});

const Row = memo(({ children }: { children?: ReactNode }) => {
  const styles = useStyles(cardStyles);
  return <View style={styles.footer}>{children}</View>;
});

/** The last row of the card. */
export const Footer = Object.assign(Row, { ActionButton: FooterActionButton, Text: FooterText });
