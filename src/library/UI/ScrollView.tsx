import { type Ref, useEffect, useImperativeHandle, useRef } from "react";
import { ScrollView as PlainScrollView, type RefreshControlProps, type ScrollViewProps } from "react-native";
import { type StyleFactory, useStyles } from "@/library/theme";
import { useKeyboardRoom } from "@/platform/keyboard";
import { dragByMouse } from "@/platform/mouse";
import { PullToRefresh } from "@/platform/PullToRefresh";
import { setRef } from "@/platform/setRef";
import { EVERY_FRAME, type ScrollCalls, useScrollRules } from "./useScrollRules";

export interface ScrollHandle {
  scrollView: PlainScrollView | null;
}

export interface KitScrollViewProps extends Omit<ScrollViewProps, "onScroll" | "refreshControl">, ScrollCalls {
  ref?: Ref<ScrollHandle>;
  /** A ref to the platform's scroll view. */
  reference?: Ref<PlainScrollView>;
  /** For forms: the focused field stays above the keyboard. */
  keyboardScrolling?: boolean;
  refreshing?: boolean;
  onRefresh?(): void;
  refreshOption?: Partial<RefreshControlProps>;
}

export function ScrollView({
  ref,
  reference,
  keyboardScrolling,
  horizontal,
  style,
  contentContainerStyle,
  refreshing = false,
  onRefresh,
  refreshOption,
  scrollEventThrottle,
  onScroll,
  onUploadNext,
  onDown,
  onUp,
  ...rest
}: KitScrollViewProps) {
  const styles = useStyles(createStyles);
  const view = useRef<PlainScrollView>(null);
  useImperativeHandle(ref, () => ({
    get scrollView() {
      return view.current;
    },
  }));
  useEffect(() => (horizontal ? dragByMouse(view.current?.getScrollableNode()) : undefined), [horizontal]);
  const attach = (attached: PlainScrollView | null) => {
    view.current = attached;
    return setRef(reference, attached);
  };
  const calls = keyboardScrolling ? { onScroll } : { onScroll, onUploadNext, onDown, onUp };
  const axis = horizontal ? "x" : "y";
  const handleScroll = useScrollRules({ ...calls, distUpload: 2, pagingAxis: "y", axis }, view);

  const offset = useRef(0);
  const keyboardRoom = useKeyboardRoom(keyboardScrolling, (distance) =>
    view.current?.scrollTo({ y: offset.current + distance }),
  );

  const common = {
    // Else the first press beside a field would only hide its keyboard.
    keyboardShouldPersistTaps: "handled" as const,
    showsVerticalScrollIndicator: false,
    showsHorizontalScrollIndicator: false,
    scrollEventThrottle: scrollEventThrottle || EVERY_FRAME,
    horizontal,
    ...rest,
    style,
    ref: attach,
  };
  if (keyboardScrolling) {
    return (
      <PlainScrollView
        automaticallyAdjustKeyboardInsets={keyboardRoom.automaticallyAdjustKeyboardInsets}
        {...common}
        style={[style, keyboardRoom.style]}
        onLayout={(event) => {
          keyboardRoom.onLayout?.(event);
          rest.onLayout?.(event);
        }}
        contentContainerStyle={contentContainerStyle}
        onScroll={(event) => {
          offset.current = event.nativeEvent.contentOffset.y;
          handleScroll(event);
        }}
      />
    );
  }
  return (
    <PlainScrollView
      {...common}
      contentContainerStyle={[!horizontal && styles.content, contentContainerStyle]}
      refreshControl={
        onRefresh ? <PullToRefresh refreshing={refreshing} onRefresh={onRefresh} {...refreshOption} /> : undefined
      }
      onScroll={handleScroll}
    />
  );
}

/** Lets short content fill the view, so that it can be aligned to its middle or end. */
const createStyles = (() => ({ content: { flexGrow: 1 } })) satisfies StyleFactory;
