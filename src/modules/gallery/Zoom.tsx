import { type ReactNode, useRef, useState } from "react";
import { type GestureResponderEvent, View, type ViewProps } from "react-native";
import { type StyleFactory, useStyles } from "@/library/theme";
import { minMax } from "@/library/Utils/numbers";
import { MotionView } from "@/platform/MotionView";

interface ZoomProps {
  width: number;
  height: number;
  /** The page can't be made larger. */
  isFixed?: boolean;
  /** Whether the page is larger than the screen, or about to be: then the row of pages has to stand still. */
  onZoom(isZoomed: boolean): void;
  children: ReactNode;
}

const LARGEST = 4;
/** What a double tap gives. */
const TAPPED = 2.5;
const DOUBLE_TAP_MS = 300;
/** A touch that moves less is a tap. */
const SLOP = 10;

const AT_REST = { scale: 1, x: 0, y: 0 };
const SETTLE = { of: ["transform"], duration: 200 } as const;

const middleOf = (touches: GestureResponderEvent["nativeEvent"]["touches"]) => {
  const [first, second = first] = touches;
  return {
    x: (first.pageX + second.pageX) / 2,
    y: (first.pageY + second.pageY) / 2,
    spread: Math.hypot(first.pageX - second.pageX, first.pageY - second.pageY),
    fingers: touches.length,
  };
};

/** Makes a picture larger by two fingers or a double tap, and moves a larger one. */
export function Zoom({ width, height, isFixed, onZoom, children }: ZoomProps) {
  const styles = useStyles(createStyles);
  const [place, setPlace] = useState(AT_REST);
  const [isHeld, setHeld] = useState(false);
  const hold = useRef<ReturnType<typeof middleOf>>(undefined);
  const moved = useRef(0);
  const tappedAt = useRef(0);
  const isLarge = useRef(false);
  /** Two fingers have taken over from one. */
  const isPinched = useRef(false);
  /** Android's row takes every touch that moves sideways without asking, unless it is told before. */
  const tell = (fingers: number) => onZoom(isLarge.current || fingers > 1);

  const move = ({ scale: wanted, x, y }: typeof AT_REST) => {
    const scale = minMax({ value: wanted, min: 1, max: LARGEST });
    const [farX, farY] = [(width * (scale - 1)) / 2, (height * (scale - 1)) / 2];
    setPlace({ scale, x: minMax({ value: x, min: -farX, max: farX }), y: minMax({ value: y, min: -farY, max: farY }) });
    isLarge.current = scale > 1;
  };
  const follow = ({ nativeEvent: { touches } }: GestureResponderEvent) => {
    const [from, now] = [hold.current, middleOf(touches)];
    hold.current = now;
    if (!from || from.fingers !== now.fingers) return;
    moved.current += Math.abs(now.x - from.x) + Math.abs(now.y - from.y) + Math.abs(now.spread - from.spread);
    const scale = from.spread && now.spread ? (place.scale * now.spread) / from.spread : place.scale;
    move({ scale, x: place.x + now.x - from.x, y: place.y + now.y - from.y });
  };
  const letGo = () => {
    hold.current = undefined;
    isPinched.current = false;
    moved.current = 0;
    setHeld(false);
    tell(0);
  };
  const end = () => {
    if (moved.current < SLOP) {
      const isSecond = Date.now() - tappedAt.current < DOUBLE_TAP_MS;
      tappedAt.current = isSecond ? 0 : Date.now();
      if (isSecond) move(place.scale > 1 ? AT_REST : { ...AT_REST, scale: TAPPED });
    }
    letGo();
  };
  if (isFixed) return children;
  const take = ({ nativeEvent: { touches } }: GestureResponderEvent) => {
    hold.current = middleOf(touches);
    setHeld(true);
  };
  const held: ViewProps = {
    style: styles.page,
    onResponderStart: ({ nativeEvent }) => tell(nativeEvent.touches.length),
    onResponderMove: follow,
    onResponderRelease: end,
  };
  return (
    // Takes over from the view inside with the second finger. `true` keeps Android's row from the touch at once: by the
    // time it is drawn as one that stands still, it may have turned the page.
    <View
      {...held}
      onStartShouldSetResponder={({ nativeEvent }) => nativeEvent.touches.length > 1}
      onResponderTerminationRequest={() => false}
      onResponderGrant={(event) => {
        take(event);
        isPinched.current = true;
        return true;
      }}
      onResponderTerminate={letGo}
    >
      <View
        {...held}
        onStartShouldSetResponder={() => true}
        onMoveShouldSetResponder={({ nativeEvent }) => nativeEvent.touches.length > 1 || place.scale > 1}
        // The row of pages takes a touch that turns out to be a swipe, unless the picture is larger than the screen.
        onResponderTerminationRequest={() =>
          isPinched.current || (place.scale === 1 && (hold.current?.fingers ?? 1) === 1)
        }
        onResponderGrant={take}
        onResponderTerminate={() => isPinched.current || letGo()}
      >
        <MotionView
          transition={isHeld ? undefined : SETTLE}
          style={[
            styles.page,
            { transform: [{ translateX: place.x }, { translateY: place.y }, { scale: place.scale }] },
          ]}
        >
          {children}
        </MotionView>
      </View>
    </View>
  );
}

const createStyles = (() => ({ page: { width: "100%", height: "100%" } })) satisfies StyleFactory;
