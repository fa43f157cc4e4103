import { type StyleFactory, useStyles } from "@/library/theme";
import { Button } from "@/library/UI/Button";
import { Image, type ImageSource } from "@/library/UI/Image";
import { Screen } from "@/library/UI/Screen";
import { Text } from "@/library/UI/Text";
import { View } from "@/library/UI/View";

interface AccountStateProps {
  /** Of the bar at the top. */
  header?: string;
  picture: ImageSource;
  title: string;
  text: string;
  /** What helps. */
  button: string;
  isBusy?: boolean;
  onAction(): unknown;
  onLeave(): unknown;
}

/** Tells why an account can't be used as it is, and what helps. */
export function AccountState({ header, picture, title, text, button, isBusy, onAction, onLeave }: AccountStateProps) {
  const styles = useStyles(createStyles);
  return (
    <Screen
      title={header}
      onBack={() => void onLeave()}
      header={{ noBorder: !header }}
      bottom={
        <>
          <Button main keyDismiss text={button} disabled={isBusy} isLoadBar={isBusy} onAction={onAction} />
          <Button simple keyDismiss text="Не сейчас" style={styles.later} onAction={onLeave} />
        </>
      }
    >
      <View style={styles.content}>
        <Image source={picture} resizeMode="contain" style={styles.picture} />
        <Text i18n heading={2} style={styles.title}>
          {title}
        </Text>
        <Text i18n style={styles.text}>
          {text}
        </Text>
      </View>
    </Screen>
  );
}

const createStyles = (({ color, simple: { fontSize, fontWeight, indent, itemHeight, lineHeight } }) => ({
  content: { alignItems: "center", gap: indent.m, paddingTop: indent.xxl },
  picture: { width: 176, height: 160, marginBottom: indent.m },
  title: {
    fontSize: fontSize.xl,
    lineHeight: lineHeight.xl,
    fontWeight: fontWeight.semibold,
    textAlign: "center",
    color: color.TEXT,
  },
  text: { fontSize: fontSize.m, lineHeight: lineHeight.l, textAlign: "center", color: color.SECONDARY_TEXT },
  later: { minHeight: itemHeight.s, alignItems: "center", justifyContent: "center" },
})) satisfies StyleFactory;
