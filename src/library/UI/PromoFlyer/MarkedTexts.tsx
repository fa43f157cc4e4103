import { useState } from "react";
import { useStyles } from "@/library/theme";
import { ground, tint } from "../givenColors";
import { View } from "../View";
import { LinedMarkdown } from "./LinedMarkdown";
import { markedTextStyles } from "./styles";
import type { BannerProps } from "./types";

type MarkedTextsProps = Pick<
  BannerProps,
  "title" | "mainText" | "btnText" | "titleColor" | "mainTextColor" | "btnColor" | "btnTextColor" | "advertisement"
>;

/** The text column of the layouts whose texts may all hold marks. The main text takes what the title leaves. */
export function MarkedTexts({ title, mainText, btnText, advertisement, ...colors }: MarkedTextsProps) {
  const styles = useStyles(markedTextStyles);
  const isTagged = Boolean(advertisement?.text);
  const lines = (btnText ? 3 : 5) - (isTagged ? 1 : 0);
  const mostTitleLines = mainText ? Math.min(lines - 1, 2) : lines;
  const [titleLines, setTitleLines] = useState(1);
  return (
    <View style={[styles.column, isTagged && styles.underTag]}>
      <View style={{ maxHeight: lines * styles.mainText.lineHeight }}>
        {title ? (
          <View
            style={styles.whole}
            onLayout={({ nativeEvent: { layout } }) =>
              setTitleLines(Math.max(1, Math.round(layout.height / styles.title.lineHeight)))
            }
          >
            <LinedMarkdown lines={mostTitleLines} style={[styles.title, tint(colors.titleColor)]}>
              {title}
            </LinedMarkdown>
          </View>
        ) : null}
        {mainText ? (
          <View style={styles.rest}>
            <LinedMarkdown
              lines={lines - (title ? titleLines : 0)}
              style={[styles.mainText, tint(colors.mainTextColor)]}
            >
              {mainText}
            </LinedMarkdown>
          </View>
        ) : null}
      </View>
      {btnText ? (
        <View style={[styles.button, ground(colors.btnColor)]}>
          <LinedMarkdown lines={1} style={[styles.buttonText, tint(colors.btnTextColor)]}>
            {btnText}
          </LinedMarkdown>
        </View>
      ) : null}
    </View>
  );
}
