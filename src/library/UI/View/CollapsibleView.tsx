import { useEffect, useState } from "react";
import { StyleSheet, View } from "react-native";
import { MotionView } from "@/platform/MotionView";
import type { VariantProps } from "./types";

/** Opens and closes to the height of its content. */
export function CollapsibleView({
  isShow = false,
  duration = 300,
  isDidMountAnimated = false,
  onLayout,
  ...rest
}: VariantProps) {
  const [isReady, setReady] = useState(!isDidMountAnimated);
  const [height, setHeight] = useState<number>();
  useEffect(() => setReady(true), []);

  // The content has to be measured before there is a way to open to.
  const isOpen = isShow && isReady && (height !== undefined || !isDidMountAnimated);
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

const styles = StyleSheet.create({ window: { overflow: "hidden" } });
