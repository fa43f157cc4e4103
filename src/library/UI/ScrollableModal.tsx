import { type ReactNode, useEffect, useState } from "react";
import { type LayoutChangeEvent, ScrollView, useWindowDimensions, View } from "react-native";
import { type StyleFactory, useStyles } from "@/library/theme";
import { MotionView } from "@/platform/MotionView";
import { pageShade, Sheet, SheetLayer, SLIDE_MS, useFits } from "./Sheet";
import { useBottomInset } from "./useBottomInset";

type Render = () => ReactNode;

interface ScrollableModalProps {
  isShow: boolean;
  /** Name of the sheet for screen readers. */
  "aria-label"?: string;
  /** False: the body doesn't scroll and no swipe closes the sheet, for example while something in it is dragged. */
  scrollEnabled?: boolean;
  /** The sheet stays above the keyboard. */
  isKeyboardAdjusting?: boolean;
  renderHeader?: Render;
  /** Gets two functions: one renders into the scrolling body, the other below it. */
  renderContent?(
    renderScrollableContent: (render?: Render) => ReactNode,
    renderBottomContent: (render?: Render) => ReactNode,
  ): ReactNode;
  /** The user wants to close the sheet; it closes once `isShow` is false. */
  onCloseModal?(): void;
}

/** However long the content, a strip of the page behind stays visible. */
const STRIP = 100;
/** Free space under the content. */
const END = 32;

/** A sheet as high as its header, body and footer. */
export function ScrollableModal(props: ScrollableModalProps) {
  const { isShow, isKeyboardAdjusting = false, onCloseModal } = props;
  return (
    <SheetLayer
      aria-label={props["aria-label"]}
      isShow={isShow}
      isAboveKeyboard={isKeyboardAdjusting}
      onBack={() => onCloseModal?.()}
      renderSheet={(onGone) => <MeasuredSheet {...props} onGone={onGone} />}
    />
  );
}

function MeasuredSheet({
  isShow,
  scrollEnabled = true,
  renderHeader,
  renderContent,
  onCloseModal,
  onGone,
}: ScrollableModalProps & { onGone(): void }) {
  const styles = useStyles(createStyles);
  const window = useWindowDimensions();
  const inset = useBottomInset();
  const { heights, measure } = useHeights();
  const { fits, scrollProps } = useFits();
  const [isStill, setStill] = useState(false);
  useEffect(() => {
    const timer = setTimeout(() => setStill(true), SLIDE_MS);
    return () => clearTimeout(timer);
  }, []);

  const { header, content, footer } = heights;
  const height = content > 0 ? Math.min(header + content + footer, window.height - STRIP - inset) : 0;
  const renderScrollableContent = (render?: Render) => (
    <ScrollView
      keyboardShouldPersistTaps="handled"
      showsVerticalScrollIndicator={false}
      scrollEnabled={scrollEnabled && !fits}
      {...scrollProps}
      style={styles.body}
    >
      <View onLayout={measure("content")}>{render?.()}</View>
    </ScrollView>
  );
  const renderBottomContent = (render?: Render) => <View onLayout={measure("footer")}>{render?.()}</View>;
  return (
    <Sheet
      isOpen={isShow}
      shade={pageShade()}
      swipe={scrollEnabled ? (fits ? "everywhere" : "handle") : "nowhere"}
      onDismiss={() => onCloseModal?.()}
      onGone={onGone}
      scroll={false}
      style={[styles.sheet, { minHeight: height / 2 }]}
      handle={<View onLayout={measure("header")}>{renderHeader?.()}</View>}
    >
      <MotionView
        style={[styles.parts, { height: Math.max(0, height - header) + END + inset, paddingBottom: inset }]}
        // Only changes in the open sheet are animated, not its first layout.
        transition={{ of: ["height"], duration: isStill ? SLIDE_MS : 0 }}
      >
        {renderContent?.(renderScrollableContent, renderBottomContent)}
      </MotionView>
    </Sheet>
  );
}

const PARTS = { header: 0, content: 0, footer: 0 };
type Part = keyof typeof PARTS;

/** Smaller differences are rounding errors. */
const JITTER = 5;

/** The part's next height: it grows with its content, but doesn't shrink with it. */
export const grow = (known: number, measured: number): number =>
  Math.round(measured / JITTER) * JITTER >= known ? Math.round(measured) : known;

/** Measures the parts of a sheet. */
function useHeights() {
  const [heights, setHeights] = useState(PARTS);
  return {
    heights,
    measure:
      (part: Part) =>
      ({ nativeEvent }: LayoutChangeEvent) =>
        setHeights((known) => ({ ...known, [part]: grow(known[part], nativeEvent.layout.height) })),
  };
}

const createStyles = (({ color, simple: { borderRadius } }) => ({
  sheet: {
    flexShrink: 1,
    borderTopLeftRadius: borderRadius.xl,
    borderTopRightRadius: borderRadius.xl,
    backgroundColor: color.BACKGROUND_CONTRAST,
    overflow: "hidden",
  },
  parts: { flexShrink: 1 },
  body: { flexGrow: 1, flexShrink: 1 },
})) satisfies StyleFactory;
