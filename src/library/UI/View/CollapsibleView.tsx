import { useState } from "react";
import { View } from "react-native";
import { type StyleFactory, useStyles } from "@/library/theme";
import { MotionView } from "@/platform/MotionView";
import { useIsDrawn } from "../useIsDrawn";
import type { VariantProps } from "./types";

/** Opens and closes to the height of its content. */
export function CollapsibleView({
  isShow = false,
  duration = 300,
  isDidMountAnimated = false,
  onLayout,
  ...rest
}: VariantProps) {
  const styles = useStyles(createStyles);
  const isDrawn = useIsDrawn();
  const [height, setHeight] = useState<number>();
  // To open gradually, the content has to be measured first.
  const isOpen = isShow && (!isDidMountAnimated || (isDrawn && height !== undefined));
  return (
    <MotionView
      isInert={!isOpen}
      style={[styles.window, { height: isOpen ? height : 0 }]}
      transition={{ of: ["height"], duration }}
    >
      <View
        {...rest}
        onLayout={(event) => {
          setHeight(event.nativeEvent.layout.height);
          onLayout?.(event);
        }}
      />
    </MotionView>
  );
}

const createStyles = (() => ({ window: { overflow: "hidden" } })) satisfies StyleFactory;
