import type { ViewProps } from "react-native";
import { MotionView } from "@/platform/MotionView";
import { useIsDrawn } from "./useIsDrawn";

interface HorizontalCollapsProps extends ViewProps {
  collaps?: boolean;
  /** The initial state, without an animation. */
  initCollaps?: boolean;
  width?: number;
  minWidth?: number;
  /** Where the block slides when it collapses; anything but "left" means right. */
  direction?: string;
  duration?: number;
}

/** Slides a block of fixed width in and out sideways. It is visible only while at least half open. */
export function HorizontalCollaps({
  collaps = false,
  initCollaps = false,
  width = 0,
  minWidth = 0,
  direction = "left",
  duration = 300,
  style,
  ...rest
}: HorizontalCollapsProps) {
  const isDrawn = useIsDrawn();
  const isCollapsed = isDrawn ? collaps : initCollaps;
  const shift = (direction === "left" ? -1 : 1) * (width - minWidth);
  return (
    <MotionView
      isInert={isCollapsed}
      {...rest}
      style={[
        {
          width: isCollapsed ? minWidth : width,
          opacity: isCollapsed ? 0 : 1,
          transform: [{ translateX: isCollapsed ? shift : 0 }],
        },
        style,
      ]}
      transition={[
        { of: ["width", "transform"], duration },
        { of: ["opacity"], duration: duration / 2, delay: isCollapsed ? 0 : duration / 2 },
      ]}
    />
  );
}
