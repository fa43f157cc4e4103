import { Markdown } from "../Markdown";
import { useKitStyles } from "../useKitStyles";
import { View } from "../View";
import { markedTextStyles } from "./styles";
import type { BannerProps } from "./types";

type MarkedTextsProps = Pick<
  BannerProps,
  "title" | "mainText" | "btnText" | "titleColor" | "mainTextColor" | "btnColor" | "btnTextColor"
>;

/** The text column of the layouts whose texts may all hold marks. What has no room is cut below a whole line. */
export function MarkedTexts({
  title,
  mainText,
  btnText,
  titleColor,
  mainTextColor,
  btnColor,
  btnTextColor,
}: MarkedTextsProps) {
  const styles = useKitStyles(markedTextStyles);
  return (
    <View style={styles.column}>
      <View style={btnText ? styles.overButton : styles.alone}>
        {title ? (
          <Markdown style={{ text: [styles.title, titleColor ? { color: titleColor } : undefined] }}>{title}</Markdown>
        ) : null}
        {mainText ? (
          <Markdown style={{ text: [styles.mainText, mainTextColor ? { color: mainTextColor } : undefined] }}>
            {mainText}
          </Markdown>
        ) : null}
      </View>
      {btnText ? (
        <View style={[styles.button, btnColor ? { backgroundColor: btnColor } : undefined]}>
          <Markdown style={{ text: [styles.buttonText, btnTextColor ? { color: btnTextColor } : undefined] }}>
            {btnText}
          </Markdown>
        </View>
      ) : null}
    </View>
  );
}
