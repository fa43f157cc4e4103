import { Text } from "react-native";
import { type StyleFactory, useStyles } from "@/library/theme";
import { Button } from "@/library/UI/Button";
import { Grid } from "@/library/UI/Grid";
import { Markdown, type MarkdownRule } from "@/library/UI/Markdown";
import { useContentWidth } from "@/library/UI/useContentWidth";
import { View } from "@/library/UI/View";
import type { ChatAction } from "../../view";
import { useAnswer } from "./useAnswer";

/** Everything else stands as it is written, links included. */
const EMPHASIS = { only: ["emphasis", "newline"] };

const textgroup: MarkdownRule = ({ key }, children, _parents, { text }) => (
  <Text key={key} numberOfLines={2} ellipsizeMode="tail" style={text}>
    {children}
  </Text>
);

/** Suggested answers in place of the input, in two columns. */
export function Suggestions({ actions }: { actions: readonly ChatAction[] }) {
  const styles = useStyles(createStyles);
  const gridWidth = useContentWidth();
  const onAnswer = useAnswer("SuggestList");
  const { gap } = styles.place;
  // A list gives way where the height isn't said. Of many answers the last one is cut: it shows that there are more.
  const height = Math.min(3.5, Math.ceil(actions.length / COLUMNS)) * (HEIGHT + gap) - gap;
  return (
    <View late isShow style={[styles.place, { height }]}>
      <Grid
        data={actions}
        rowLength={COLUMNS}
        gap={gap}
        gridWidth={gridWidth}
        renderItem={({ item, itemWidth }) => (
          <Button simple style={[styles.button, { width: itemWidth }]} onAction={() => onAnswer(item)}>
            <Markdown markdownit={EMPHASIS} rules={{ textgroup }} style={{ text: styles.text, strong: styles.strong }}>
              {item.text}
            </Markdown>
          </Button>
        )}
      />
    </View>
  );
}

const COLUMNS = 2;
const HEIGHT = 64;

const createStyles = (({ color, simple: { borderRadius, fontFamily, fontSize, indent, lineHeight } }) => ({
  place: { gap: indent.s, paddingHorizontal: indent.l },
  button: {
    height: HEIGHT,
    alignItems: "center",
    paddingHorizontal: indent.m,
    borderRadius: borderRadius.m,
    backgroundColor: color.CHAT_SUGGEST_BUTTON,
  },
  text: {
    fontSize: fontSize.m,
    lineHeight: lineHeight.m,
    color: color.MAIN,
    fontFamily: fontFamily.DOZaruDeduVudivod,
  },
  strong: { fontFamily: fontFamily.RUVudoZezeZezizive },
})) satisfies StyleFactory;
