import { type ReactNode, use, useState } from "react";
import { View } from "react-native";
import { SafeAreaInsetsContext } from "react-native-safe-area-context";
import { type StyleFactory, useStyles } from "@/library/theme";
import { LinearGradient } from "@/library/UI/LinearGradient";
import { MotionView } from "@/platform/MotionView";

/** Keeps the height of the last input when there is none, so that the messages above stay where they are. */
export function InputContainer({ children }: { children: ReactNode }) {
  const styles = useStyles(createStyles);
  const insets = use(SafeAreaInsetsContext);
  const bar = insets?.bottom ?? 0;
  const [height, setHeight] = useState<number>(styles.input.minHeight);
  return (
    <MotionView style={[styles.box, { height: height + bar }]} transition={{ of: ["height"], duration: 200 }}>
      <View
        style={[styles.input, { bottom: bar }]}
        onLayout={({ nativeEvent }) => {
          if (children) setHeight(nativeEvent.layout.height);
        }}
      >
        {/* The messages fade out above the input. */}
        <LinearGradient style={styles.fade} pointerEvents="none" />
        {/* The bar of the system lies below all of it. */}
        <SafeAreaInsetsContext value={insets && { ...insets, bottom: 0 }}>{children}</SafeAreaInsetsContext>
      </View>
    </MotionView>
  );
}

const createStyles = (({ color, simple: { indent, itemHeight } }, { isIPhoneX }) => {
  const below = isIPhoneX ? indent.s : indent.m;
  return {
    box: { backgroundColor: color.BACKGROUND_CONTRAST },
    // The input is as high as it needs at once; the messages follow. In the layout of the box it couldn't outgrow it.
    input: {
      position: "absolute",
      left: 0,
      right: 0,
      minHeight: itemHeight.normal + below,
      justifyContent: "flex-end",
      paddingBottom: below,
      backgroundColor: color.BACKGROUND_CONTRAST,
    },
    fade: { position: "absolute", left: 0, right: 0, top: -indent.l, height: indent.l },
  };
}) satisfies StyleFactory;
