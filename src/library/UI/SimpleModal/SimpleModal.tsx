import { type ReactNode, useState } from "react";
import {
  type DimensionValue,
  KeyboardAvoidingView,
  ScrollView,
  type ScrollViewProps,
  type StyleProp,
  View,
  type ViewStyle,
} from "react-native";
import { ModalLayer } from "@/platform/ModalLayer";
import { Platform } from "@/services/Platform";
import { testLabel } from "../label";
import { Sheet, useFits } from "../Sheet";
import { useKitStyles } from "../useKitStyles";
import { modalStyles } from "./styles";

export interface SimpleModalProps {
  isShow: boolean;
  /** The user wants to close the sheet; it goes when `isShow` does. */
  handleCloseModal(): void;
  children?: ReactNode;
  disableSwipe?: boolean;
  /** The content stands in the sheet itself, not in a scroll view. */
  disableScroll?: boolean;
  /** The content scrolls by itself: only the handle takes the sheet down. */
  propagateSwipe?: boolean;
  maxHeight?: DimensionValue;
  /** `true` is nearly the whole screen. */
  height?: DimensionValue | true;
  style?: StyleProp<ViewStyle>;
  handleContainerStyle?: StyleProp<ViewStyle>;
  scrollViewProps?: ScrollViewProps;
  adjustKeyboard?: boolean;
  avoidKeyboard?: boolean;
  /** For automated tests. */
  accessibilityLabel?: string;
  "aria-label"?: string;
}

/** A sheet over the whole screen. */
export function SimpleModal(props: SimpleModalProps) {
  const { isShow, handleCloseModal, accessibilityLabel, adjustKeyboard, avoidKeyboard = true } = props;
  const [isThere, setThere] = useState(isShow);
  const styles = useKitStyles(modalStyles);
  if (isShow && !isThere) setThere(true);
  if (!isThere && !isShow) return null;
  return (
    <ModalLayer
      testID="modal"
      aria-label={props["aria-label"]}
      {...testLabel(accessibilityLabel)}
      isLeaving={!isShow}
      onBack={handleCloseModal}
    >
      <KeyboardAvoidingView behavior="padding" enabled={Boolean(adjustKeyboard || avoidKeyboard)} style={styles.fill}>
        <ModalSheet {...props} onGone={() => setThere(false)} />
      </KeyboardAvoidingView>
    </ModalLayer>
  );
}

function ModalSheet({
  isShow,
  handleCloseModal,
  onGone,
  children,
  disableSwipe,
  disableScroll,
  propagateSwipe,
  maxHeight = "100%",
  height = "auto",
  style,
  handleContainerStyle,
  scrollViewProps,
}: SimpleModalProps & { onGone(): void }) {
  const styles = useKitStyles(modalStyles);
  const { fits, scrollProps } = useFits();
  const isMovable = disableScroll ? !propagateSwipe : fits;
  return (
    <Sheet
      isOpen={isShow}
      shade={{ color: "black", opacity: Platform.PlatformType.isIos ? 0.7 : 0.4, leavesAtOnce: true }}
      swipe={disableSwipe ? "nowhere" : isMovable ? "everywhere" : "handle"}
      onDismiss={handleCloseModal}
      onGone={onGone}
      hidesMoving
      isStretched={height !== "auto"}
      style={[styles.sheet, style, { maxHeight }, { height: height === true ? "95%" : height }]}
      handle={
        <View style={[styles.handleRow, !disableScroll && handleContainerStyle]}>
          <View style={styles.handle} />
        </View>
      }
    >
      {disableScroll ? (
        children
      ) : (
        <ScrollView
          keyboardShouldPersistTaps="handled"
          scrollEnabled={!fits}
          {...scrollProps}
          {...scrollViewProps}
          style={[styles.content, scrollViewProps?.style]}
        >
          {children}
        </ScrollView>
      )}
    </Sheet>
  );
}
