/*
 * Puts a small tag on an advertisement that opens a bottom sheet with the advertiser's note.
 * Pressing it picks where the sheet goes, and `shownIn` holds that choice until closing clears it.
 * The same sheet element is used in both places: in a modal layer of its own, or in a named portal
 * host. Both the sheet and the layer's back action end in the one `close`.
 */
import { useState } from "react";
import { type StyleProp, useWindowDimensions, View, type ViewStyle } from "react-native";
import { type StyleFactory, useStyles } from "@/library/theme";
import { ModalLayer } from "@/platform/ModalLayer";
import { AnimatedBottomSheet } from "./AnimatedBottomSheet";
import { Button } from "./Button";
import { Markdown } from "./Markdown";
import { hasPortalHost, Portal } from "./Portal";
import { IconsSVG, Svg } from "./Svg";
import { Text } from "./Text";

/** The advertiser; without a text it is no advertising. */
export interface Advertisement {
  text?: string | null;
}

interface AdsTagProps {
  /** The advertiser's legal note as markdown; without it there is no tag. */
  text?: string | null;
  style?: StyleProp<ViewStyle>;
  /** The portal host to draw the sheet in. Without a host of that name it gets a layer of its own. */
  portal?: string;
  /**
   * Called when the layer reports that it is shown, or, in a portal, from the layout of the
   * sheet's wrapper.
   */
  onOpen?(): void;
  onClose?(): void;
}

/**
 * The tag is 18 high; with 8 above and below it can be hit over a height of 34.
 */
const HIT_SLOP = { top: 8, bottom: 8, left: 4, right: 4 };

/** Marks advertising and names the advertiser. */
export function AdsTag({ text, style, portal, onOpen, onClose }: AdsTagProps) {
  const styles = useStyles(createStyles);
  // In a portal the wrapper is at least as high as the window and held at the bottom, so the sheet
  // has the full height to move in.
  const { height } = useWindowDimensions();
  const [shownIn, setShownIn] = useState<"layer" | "portal">();
  // Must stay below the hooks, which have to run in the same order on every render. The type check
  // also turns away values such as numbers that come in despite the type.
  if (typeof text !== "string" || !text) return null;

  // The host is looked up at the press, not on rendering, so one that was mounted later is found
  // too.
  const open = () => setShownIn(portal && hasPortalHost(portal) ? "portal" : "layer");
  const close = () => {
    // Clearing the state takes the sheet out of the tree, whichever place it was in.
    setShownIn(undefined);
    onClose?.();
  };
  const sheet = <AnimatedBottomSheet renderChildren={() => <Note text={text} />} onClose={close} />;
  return (
    <>
      <Button hitSlop={HIT_SLOP} style={[styles.tag, style]} onAction={open}>
        <Text style={styles.label}>Реклама</Text>
        <Svg source={IconsSVG.IC_EXCLAMATION} style={styles.icon} />
      </Button>
      {shownIn === "layer" ? (
        <ModalLayer aria-label="Реклама" onShow={onOpen} onBack={close}>
          {sheet}
        </ModalLayer>
      ) : null}
      {shownIn === "portal" && portal ? (
        <Portal name={portal}>
          <View onLayout={() => onOpen?.()} style={[styles.portal, { minHeight: height }]}>
            {sheet}
          </View>
        </Portal>
      ) : null}
    </>
  );
}

/**
 * Drawn through `renderChildren`, so the markdown belongs to the sheet's content and not to the
 * tag.
 */
function Note({ text }: { text: string }) {
  const styles = useStyles(createStyles);
  return (
    <View style={styles.note}>
      <Markdown style={{ text: styles.noteText }}>{text}</Markdown>
    </View>
  );
}

const createStyles = (({ color, simple: { indent, fontSize, lineHeight } }) => ({
  tag: {
    position: "absolute",
    top: indent.xs,
    right: indent.xs,
    height: 18,
    borderRadius: 9,
    paddingLeft: indent.xs + 2,
    paddingRight: indent.xs,
    flexDirection: "row",
    alignItems: "center",
    justifyContent: "center",
    backgroundColor: "#F4F4F480",
    overflow: "hidden",
  },
  label: { fontSize: fontSize.xxs, lineHeight: lineHeight.xxs, color: "#272B3580" },
  icon: { width: 14, height: 14, marginLeft: indent.xxs },
  note: { marginTop: indent.m, marginHorizontal: indent.l, marginBottom: indent.xxxl },
  noteText: { fontSize: fontSize.s, color: color.TEXT },
  portal: { position: "absolute", left: 0, right: 0, bottom: 0 },
})) satisfies StyleFactory;
