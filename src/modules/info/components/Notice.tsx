import { type ReactNode, useState } from "react";
import { type StyleFactory, useStyles } from "@/library/theme";
import { Button } from "@/library/UI/Button";
import { Image, type ImageSource } from "@/library/UI/Image";
import { ScrollView } from "@/library/UI/ScrollView";
import { Text } from "@/library/UI/Text";
import { useBottomInset } from "@/library/UI/useBottomInset";
import { View } from "@/library/UI/View";

interface Choice {
  /** In Russian; translated on render. */
  text: string;
  onAction(): unknown;
}

interface NoticeProps {
  header?: ReactNode;
  picture: ImageSource;
  /** In Russian, as the text; both are translated on render. */
  title: string;
  text: string;
  main?: Choice;
  /** The way out below the main button. */
  other?: Choice;
  /** What the user can do besides, or in place of that. */
  children?: ReactNode;
}

/** Without it the second half of a double tap would press what lies below. */
const FADE_MS = 150;

/** A notice that takes the whole screen: a picture, what happened, and what to do now. */
export function Notice({ header, picture, title, text, main, other, children }: NoticeProps) {
  const styles = useStyles(createStyles);
  const inset = useBottomInset();
  const [isChosen, setChosen] = useState(false);
  const choose = ({ onAction }: Choice) => {
    if (isChosen) return;
    setChosen(true);
    setTimeout(onAction, FADE_MS);
  };
  return (
    <View late isShow={!isChosen} duration={FADE_MS} durationHide={FADE_MS} style={styles.screen}>
      <View statusBar={!header} statusBarIos={!header} style={[styles.screen, { paddingBottom: inset }]}>
        {header}
        <ScrollView style={styles.list} contentContainerStyle={styles.column}>
          <Image source={picture} style={styles.picture} />
          <Text i18n heading={1} style={styles.title}>
            {title}
          </Text>
          <Text i18n style={styles.text}>
            {text}
          </Text>
          {main && <Button main text={main.text} onAction={() => choose(main)} />}
          {other && <Button simple text={other.text} style={styles.other} onAction={() => choose(other)} />}
          {children}
        </ScrollView>
      </View>
    </View>
  );
}

const createStyles = (({ color, simple: { fontSize, fontWeight, indent, itemHeight, lineHeight } }) => ({
  screen: { flex: 1, backgroundColor: color.BACKGROUND_CONTRAST },
  list: { flex: 1 },
  column: { justifyContent: "center", padding: indent.l },
  picture: { width: 144, height: 148, alignSelf: "center", marginBottom: indent.xl },
  title: {
    marginBottom: indent.s,
    textAlign: "center",
    fontSize: fontSize.xl,
    fontWeight: fontWeight.semibold,
    color: color.TEXT,
  },
  text: { marginBottom: indent.xxl, textAlign: "center", lineHeight: lineHeight.l, color: color.SECONDARY_TEXT },
  other: { minHeight: itemHeight.normal, marginTop: indent.s, alignItems: "center", justifyContent: "center" },
})) satisfies StyleFactory;
