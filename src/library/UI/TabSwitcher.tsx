import { type ReactNode, type Ref, useImperativeHandle, useRef, useState } from "react";
import { type GestureResponderEvent, View as PlainView } from "react-native";
import { type StyleFactory, useStyles } from "@/library/theme";
import { minMax } from "@/library/Utils/numbers";
import { keyProps } from "@/platform/accessibility";
import { MotionView } from "@/platform/MotionView";
import { ui } from "@/platform/ui";
import { Button } from "./Button";
import { draggedSideways } from "./draggedSideways";
import { Text } from "./Text";
import { View } from "./View";

interface TabButton<V> {
  /** Unique among the buttons. */
  value: V;
  title: ReactNode;
  /** For automated tests. */
  accessibilityLabel?: string;
}

export interface TabSwitcherHandle<V> {
  /** Does not call `onChange`. */
  changeTab(value: V): void;
  /** Lets the indicator follow pages that are being turned; the position is in buttons. */
  follow(position: number): void;
}

interface TabSwitcherProps<V> {
  ref?: Ref<TabSwitcherHandle<V>>;
  buttons: readonly TabButton<V>[];
  /** Only read on mount. */
  initialValue?: V;
  onChange?(value: V): void;
}

const INSET = 2;
const SLIDE = { duration: 150, curve: [0.25, 0.1, 0.25, 1] } as const;

/** Steps by key; infinite ones lead to the ends. */
const KEYS: Record<string, number> = {
  ArrowRight: 1,
  ArrowLeft: -1,
  Home: Number.NEGATIVE_INFINITY,
  End: Number.POSITIVE_INFINITY,
};

/** Tabs to switch by a press, by dragging along the row, or by the arrow keys. */
export function TabSwitcher<V extends string | number | boolean>({
  ref,
  buttons,
  initialValue,
  onChange,
}: TabSwitcherProps<V>) {
  const styles = useStyles(createStyles);
  const indexOf = (value?: V) => buttons.findIndex((button) => button.value === value);
  const [active, setActive] = useState(() => indexOf(initialValue));
  const [rowWidth, setRowWidth] = useState(0);
  const width = rowWidth / Math.max(1, buttons.length);
  const tabs = useRef<(PlainView | null)[]>([]);
  const [followed, setFollowed] = useState<number>();
  useImperativeHandle(ref, () => ({
    changeTab(value) {
      setActive(indexOf(value));
      setFollowed(undefined);
    },
    follow: setFollowed,
  }));

  const last = buttons.length - 1;
  const within = (position: number) => minMax({ value: position, min: 0, max: Math.max(0, last) });
  const choose = (index: number) => {
    if (index === active || !buttons[index]) return;
    setActive(index);
    onChange?.(buttons[index].value);
  };
  const { position: dragged, row } = useTabDrag({ width, from: within(active), onDrop: (at) => choose(within(at)) });
  const position = dragged ?? followed;

  return (
    <View
      late
      isShow={width > 0}
      style={styles.control}
      onLayout={({ nativeEvent }) => setRowWidth(nativeEvent.layout.width - 2 * INSET)}
    >
      <PlainView
        role="tablist"
        style={[styles.row, draggedSideways]}
        {...row}
        {...keyProps((key) => {
          if (!(key in KEYS)) return false;
          const next = within(within(active) + KEYS[key]);
          choose(next);
          tabs.current[next]?.focus();
          return true;
        })}
      >
        <MotionView
          style={[styles.indicator, { width, transform: [{ translateX: within(position ?? active) * width }] }]}
          transition={{ of: ["transform"], ...SLIDE, duration: position === undefined ? SLIDE.duration : 0 }}
        />
        {buttons.map(({ value, title, accessibilityLabel }, index) => (
          <TabSwitcherButton
            key={String(value)}
            ref={(tab) => {
              tabs.current[index] = tab;
            }}
            title={title}
            accessibilityLabel={accessibilityLabel}
            isActive={index === active}
            // Only the active tab is in the tab order; the arrow keys move on from there.
            isReachable={index === within(active)}
            onAction={() => choose(index)}
          />
        ))}
      </PlainView>
    </View>
  );
}

const HIT_SLOP = { top: 8, bottom: 8 };

interface TabSwitcherButtonProps {
  ref: Ref<PlainView>;
  /** Anything but a string is drawn as it is. */
  title: ReactNode;
  accessibilityLabel?: string;
  isActive: boolean;
  /** Whether the Tab key stops here. */
  isReachable: boolean;
  onAction(): void;
}

function TabSwitcherButton({
  ref,
  title,
  accessibilityLabel,
  isActive,
  isReachable,
  onAction,
}: TabSwitcherButtonProps) {
  const styles = useStyles(createStyles);
  return (
    <Button
      ref={ref}
      role="tab"
      accessibilityLabel={accessibilityLabel}
      aria-selected={isActive}
      focusable={isReachable}
      activeOpacity={1}
      hitSlop={HIT_SLOP}
      style={styles.button}
      onAction={onAction}
    >
      {typeof title === "string" ? (
        <Text multiline={false} ellipsizeMode="tail" style={[styles.title, isActive && styles.active]}>
          {title}
        </Text>
      ) : (
        title
      )}
    </Button>
  );
}

/** Distance in points after which a touch is a drag and no longer a press. */
const SLOP = 8;

interface Drag {
  /** Width of one button; 0 until the row has been measured. */
  width: number;
  /** Position of the indicator, in buttons. */
  from: number;
  /** Called with the index of the button under the finger, which may lie beyond the ends of the row. */
  onDrop(index: number): void;
}

/** Lets a finger or mouse drag the indicator; its position is in buttons. */
function useTabDrag({ width, from, onDrop }: Drag) {
  const [position, setPosition] = useState<number>();
  const row = useRef<PlainView>(null);
  const start = useRef({ touch: 0, row: 0 });
  const wayOf = ({ nativeEvent }: GestureResponderEvent) => nativeEvent.pageX - start.current.touch;
  return {
    position,
    row: {
      ref: row,
      onStartShouldSetResponderCapture({ nativeEvent }: GestureResponderEvent) {
        start.current.touch = nativeEvent.pageX;
        ui.measure(row.current, ({ pageX }) => {
          start.current.row = pageX;
        });
        return false;
      },
      onMoveShouldSetResponderCapture: (event: GestureResponderEvent) => width > 0 && Math.abs(wayOf(event)) >= SLOP,
      // `true` keeps Android's scroll views from the touch, which they take from a finger that strays a little.
      onResponderGrant: () => true,
      onResponderTerminationRequest: () => false,
      onResponderMove: (event: GestureResponderEvent) => setPosition(from + wayOf(event) / width),
      onResponderRelease: ({ nativeEvent }: GestureResponderEvent) => {
        setPosition(undefined);
        onDrop(Math.floor((nativeEvent.pageX - start.current.row) / width));
      },
      onResponderTerminate: () => setPosition(undefined),
    },
  };
}

const createStyles = (({ color, simple: { fontFamily, fontSize, indent, lineHeight } }) => ({
  control: { height: 32, borderRadius: 16, padding: INSET, backgroundColor: color.TAB_SWITCHER_BACKGROUND },
  row: { flex: 1, flexDirection: "row" },
  indicator: {
    position: "absolute",
    left: 0,
    top: 0,
    height: 28,
    borderRadius: 14,
    backgroundColor: color.WHITE,
    boxShadow: "0 2px 4px #00000026",
  },
  button: {
    flex: 1,
    alignItems: "center",
    justifyContent: "center",
    overflow: "hidden",
    paddingHorizontal: indent.xs,
    borderRadius: 14,
  },
  title: {
    fontSize: fontSize.s,
    lineHeight: lineHeight.s,
    fontFamily: fontFamily.DOZaruDeduVudivod,
    textAlign: "center",
    color: color.TEXT_MEDIUM,
  },
  active: { color: color.BLACK },
})) satisfies StyleFactory;
