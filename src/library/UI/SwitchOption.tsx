import { type StyleFactory, useStyles } from "@/library/theme";
import { Markdown } from "./Markdown";
import { Separator } from "./Separator";
import { Switch } from "./Switch";
import { View } from "./View";

interface SwitchOptionProps {
  /** Markdown. */
  text: string;
  value?: boolean;
  onValueChange(value: boolean): void;
}

/** The plain text, for screen readers. */
const wordsOf = (markdown: string) => markdown.replace(/\[([^\]]*)\]\([^)]*\)/g, "$1").replace(/[*_`#]/g, "");

/** A line of text with a switch. */
export function SwitchOption({ text, value, onValueChange }: SwitchOptionProps) {
  const styles = useStyles(createStyles);
  return (
    <View style={styles.row}>
      <View style={styles.text}>
        <Markdown style={{ text: styles.letters }}>{text}</Markdown>
      </View>
      <Separator width="s" />
      <Switch aria-label={wordsOf(text)} value={value} initValue={value} onValueChange={onValueChange} />
    </View>
  );
}

const createStyles = (({ color, simple: { fontFamily, fontSize, itemHeight, lineHeight } }) => ({
  row: {
    maxWidth: "100%",
    minHeight: itemHeight.normal,
    flexDirection: "row",
    alignItems: "center",
    justifyContent: "space-between",
  },
  text: { flex: 1 },
  letters: {
    fontFamily: fontFamily.DOZaruDeduVudivod,
    fontSize: fontSize.medium,
    lineHeight: lineHeight.s,
    color: color.TEXT,
  },
})) satisfies StyleFactory;
