import type { ReactNode } from "react";
import { type StyleProp, StyleSheet, type ViewStyle } from "react-native";
import { AdsTag } from "../AdsTag";
import { Button } from "../Button";
import { LinearGradient, RIGHTWARDS } from "../LinearGradient";
import { withoutMarks } from "../Markdown";
import { View } from "../View";
import type { BannerProps } from "./types";

type Words = Pick<BannerProps, "title" | "mainText" | "btnText">;

type CardProps = Words &
  Pick<BannerProps, "onAction" | "advertisement" | "accessibilityLabel"> & {
    /** Of the gradient behind everything. */
    colors?: readonly string[];
    children: ReactNode;
    style: StyleProp<ViewStyle>;
    tagStyle?: StyleProp<ViewStyle>;
  };

/** What a screen reader calls the banner: its own words, without the buttons that stand on it. */
const nameOf = ({ title, mainText, btnText }: Words) =>
  [title, mainText, btnText]
    .map((text) => withoutMarks(text ?? ""))
    .filter(Boolean)
    .join(". ");

/** The ground that the layouts share. It gives way under a finger when it leads somewhere. */
export function Card(props: CardProps) {
  const { onAction, colors, advertisement, accessibilityLabel, children, style, tagStyle } = props;
  const content = (
    <>
      {colors?.length ? (
        <LinearGradient colors={colors} {...RIGHTWARDS} pointerEvents="none" style={StyleSheet.absoluteFill} />
      ) : null}
      {children}
      <AdsTag text={advertisement?.text} style={tagStyle} />
    </>
  );
  if (!onAction) {
    return (
      <View accessibilityLabel={accessibilityLabel} style={style}>
        {content}
      </View>
    );
  }
  return (
    <Button scale accessibilityLabel={accessibilityLabel} aria-label={nameOf(props)} style={style} onAction={onAction}>
      {content}
    </Button>
  );
}
