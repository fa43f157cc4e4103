import type { ReactNode } from "react";
import type { DimensionValue, ScrollViewProps, StyleProp, ViewStyle } from "react-native";
import { type StyleFactory, Theme, useStyles } from "@/library/theme";
import { pageShade, Sheet, SheetLayer, SheetTop } from "./Sheet";
import { testLabel } from "./testLabel";
import { useBarBelow } from "./useBottomInset";

interface SimpleModalProps {
  isShow: boolean;
  /** The user wants to close the sheet; it closes once `isShow` is false. */
  handleCloseModal(): void;
  children?: ReactNode;
  /** The content ends with the usual margin. */
  isPadded?: boolean;
  disableSwipe?: boolean;
  /** Puts the content straight into the sheet, not into a scroll view. */
  disableScroll?: boolean;
  /** The content scrolls on its own: only the handle can be swiped to close the sheet. */
  propagateSwipe?: boolean;
  maxHeight?: DimensionValue;
  /** `true` is nearly the whole screen. */
  height?: DimensionValue | true;
  style?: StyleProp<ViewStyle>;
  handleContainerStyle?: StyleProp<ViewStyle>;
  scrollViewProps?: ScrollViewProps;
  adjustKeyboard?: boolean;
  avoidKeyboard?: boolean;
  /** It holds a page of the web, which may ask something. */
  hasPage?: boolean;
  /** For automated tests. */
  accessibilityLabel?: string;
  "aria-label"?: string;
}

/** A sheet over the whole screen. */
export function SimpleModal(props: SimpleModalProps) {
  const { isShow, handleCloseModal, accessibilityLabel, adjustKeyboard, avoidKeyboard = true } = props;
  return (
    <SheetLayer
      aria-label={props["aria-label"]}
      {...testLabel(accessibilityLabel)}
      isShow={isShow}
      isAboveKeyboard={Boolean(adjustKeyboard || avoidKeyboard)}
      onBack={handleCloseModal}
      hasPage={props.hasPage}
      renderSheet={(onGone) => <ModalSheet {...props} onGone={onGone} />}
    />
  );
}

function ModalSheet({
  isShow,
  handleCloseModal,
  onGone,
  children,
  isPadded,
  disableSwipe,
  disableScroll,
  propagateSwipe,
  maxHeight = "100%",
  height = "auto",
  style,
  handleContainerStyle,
  scrollViewProps,
}: SimpleModalProps & { onGone(): void }) {
  const styles = useStyles(createStyles);
  const bar = useBarBelow();
  const { margin } = Theme.theme.simple;
  const plainSwipe = propagateSwipe ? "handle" : "everywhere";
  return (
    <Sheet
      isOpen={isShow}
      shade={pageShade()}
      swipe={disableSwipe ? "nowhere" : disableScroll ? plainSwipe : undefined}
      onDismiss={handleCloseModal}
      onGone={onGone}
      hidesMoving
      isStretched={height !== "auto"}
      scroll={disableScroll ? false : scrollViewProps}
      handle={<SheetTop style={!disableScroll && handleContainerStyle} />}
      style={[
        styles.sheet,
        { paddingBottom: Math.max(isPadded ? END - margin.normal : END, bar) },
        style,
        { maxHeight },
        { height: height === true ? "95%" : height },
      ]}
    >
      {children}
    </Sheet>
  );
}

/** Free space under the content, in points. The bar with Android's buttons takes more. */
const END = 35;

const createStyles = (({ simple }) => ({
  sheet: {
    backgroundColor: "white",
    minHeight: "10%",
    borderTopLeftRadius: simple.borderRadius.m,
    borderTopRightRadius: simple.borderRadius.m,
    overflow: "hidden",
  },
})) satisfies StyleFactory;
