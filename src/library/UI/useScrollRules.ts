import { type RefObject, useEffect, useRef } from "react";
import type { NativeScrollEvent, NativeSyntheticEvent } from "react-native";
import { log } from "@/library/log";

type ScrollEvent = NativeSyntheticEvent<NativeScrollEvent>;

export interface ScrollCalls {
  /** Also takes an `Animated.event`, with the native driver, too. */
  onScroll?(event: ScrollEvent): void;
  /** Called on every forward scroll event near the end, so loaders have to guard against repeats. */
  onUploadNext?(): void;
  /** Called once per change of direction. */
  onDown?(): void;
  onUp?(): void;
}

interface Rules extends ScrollCalls {
  /** Where paging starts, in viewport lengths from the end. */
  distUpload: number;
  pagingAxis: "x" | "y";
  axis: "x" | "y";
}

/** Distance from the start and from the end beyond which a change of direction is reported. */
const FROM_START = 100;
const FROM_END = 50;

const LENGTHS = { x: "width", y: "height" } as const;

/** What `Animated.event` really gives for the native driver. Browsers have no such driver. */
interface DrivenEvent {
  __attach(view: unknown, eventName: string): void;
  __detach(view: unknown, eventName: string): void;
  /** Calls the listeners; the values follow by themselves. */
  __getHandler(): (event: ScrollEvent) => void;
}

const isDriven = (onScroll: unknown): onScroll is DrivenEvent =>
  typeof onScroll === "object" && onScroll !== null && "__attach" in onScroll;

interface Scroller {
  getScrollableNode(): unknown;
}

/** Reports when the end is near and in which direction the user scrolls. */
export function useScrollRules(rules: Rules, view: RefObject<Scroller | null>): (event: ScrollEvent) => void {
  const last = useRef({ x: 0, y: 0, time: 0 });
  const pagedAt = useRef(0);
  const direction = useRef<"down" | "up">(undefined);

  const page = ({ contentOffset, contentSize, layoutMeasurement }: NativeScrollEvent) => {
    const { pagingAxis, distUpload, onUploadNext } = rules;
    const offset = contentOffset[pagingAxis];
    const isForward = offset > pagedAt.current;
    pagedAt.current = offset;
    const length = LENGTHS[pagingAxis];
    if (isForward && offset > contentSize[length] - distUpload * layoutMeasurement[length]) onUploadNext?.();
  };

  const turn = ({ contentOffset, contentSize, layoutMeasurement, velocity }: NativeScrollEvent) => {
    if (!velocity) return;
    const { axis, onDown, onUp } = rules;
    const offset = contentOffset[axis];
    const rest = contentSize[LENGTHS[axis]] - layoutMeasurement[LENGTHS[axis]];
    const isDown = velocity[axis] > 0;
    if (isDown && offset > FROM_START && direction.current !== "down" && onDown) {
      direction.current = "down";
      onDown();
    }
    if (!isDown && rest > offset + FROM_END && direction.current !== "up" && onUp) {
      direction.current = "up";
      onUp();
    }
  };

  const { onScroll } = rules;
  useEffect(() => {
    if (!isDriven(onScroll)) return;
    const node = view.current?.getScrollableNode();
    onScroll.__attach(node, "onScroll");
    return () => onScroll.__detach(node, "onScroll");
  }, [onScroll, view]);

  return (event) => {
    const { nativeEvent } = event;
    addVelocity(nativeEvent, last.current, event.timeStamp);
    if (isDriven(onScroll)) onScroll.__getHandler()(event);
    else onScroll?.(event);
    if (rules.onUploadNext) {
      try {
        page(nativeEvent);
      } catch (error) {
        log("handleOnUploadNext err:", error);
      }
    }
    if (rules.onDown || rules.onUp) turn(nativeEvent);
  };
}

/** Browsers and iOS send no velocity. An event that repeats the last offset gets none. */
function addVelocity(event: NativeScrollEvent, last: { x: number; y: number; time: number }, time: number): void {
  const { x, y } = event.contentOffset;
  const passed = Math.max(time - last.time, 1);
  if (!event.velocity && (x !== last.x || y !== last.y)) {
    event.velocity = { x: (x - last.x) / passed, y: (y - last.y) / passed };
  }
  Object.assign(last, { x, y, time });
}

/** Without a throttle some systems report only the first scroll event. */
export const EVERY_FRAME = 16;
