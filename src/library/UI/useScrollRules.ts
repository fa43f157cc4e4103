import { useRef } from "react";
import type { NativeScrollEvent, NativeSyntheticEvent } from "react-native";
import { log } from "@/library/log";

type ScrollEvent = NativeSyntheticEvent<NativeScrollEvent>;

export interface ScrollCalls {
  onScroll?(event: ScrollEvent): void;
  /** Comes with every event that moves on near the end, so a loader guards itself. */
  onUploadNext?(): void;
  /** Once for each change of direction. */
  onDown?(): void;
  onUp?(): void;
}

interface Rules extends ScrollCalls {
  /** Where paging begins, in viewport lengths from the end. */
  distUpload: number;
  pagingAxis: "x" | "y";
  axis: "x" | "y";
}

/** How far from the start, and how far from the end, a change of direction is told. */
const FROM_START = 100;
const FROM_END = 50;

const LENGTHS = { x: "width", y: "height" } as const;

/** Tells screens that the end is near and which way the user scrolls. */
export function useScrollRules(rules: Rules): (event: ScrollEvent) => void {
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

  return (event) => {
    const { nativeEvent } = event;
    addVelocity(nativeEvent, last.current, event.timeStamp);
    rules.onScroll?.(event);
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

/** Browsers and iPhones don't say how fast the content moves. An event that repeats the last offset has no speed. */
function addVelocity(event: NativeScrollEvent, last: { x: number; y: number; time: number }, time: number): void {
  const { x, y } = event.contentOffset;
  const passed = Math.max(time - last.time, 1);
  if (!event.velocity && (x !== last.x || y !== last.y)) {
    event.velocity = { x: (x - last.x) / passed, y: (y - last.y) / passed };
  }
  Object.assign(last, { x, y, time });
}

/** Without an interval some systems report no more than the first event of a movement. */
export const EVERY_FRAME = 16;
