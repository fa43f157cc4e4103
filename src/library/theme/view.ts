import type { ViewStyle } from "react-native";
import { device } from "@/platform/device";
import { colors } from "./colors";

const isIos = device.os === "ios";

export const absoluteFillObject = {
  position: "absolute",
  left: 0,
  right: 0,
  top: 0,
  bottom: 0,
} as const satisfies ViewStyle;

/** Shapes that many components spread into their own styles. */
export const view = {
  screen: { flex: 1, backgroundColor: colors.BACKGROUND },
  shadow: {
    shadowColor: "#000",
    shadowOffset: { width: 0, height: 4 },
    shadowRadius: 4,
    shadowOpacity: 0.15,
    elevation: 4,
  },
  shadowMini: {
    shadowColor: "#000",
    shadowOffset: { width: 0, height: 2 },
    shadowRadius: 2,
    shadowOpacity: 0.2,
    elevation: 1,
  },
  absolute: absoluteFillObject,
  /** A picture that fills its place. One of the app has a size of its own, which the edges alone don't overrule. */
  filledPicture: { ...absoluteFillObject, width: "auto", height: "auto" },
  icon: { width: 16, height: 16 },
  textInputView: {
    flexDirection: "row",
    justifyContent: "space-between",
    alignItems: "center",
    backgroundColor: colors.BACKGROUND,
    height: 36,
    borderRadius: 4,
    paddingVertical: isIos ? 8 : 0,
    paddingHorizontal: 8,
  },
  supportStatusBarView: { position: "absolute", top: 0, left: 0, right: 0 },
  backIcon: { width: 24, height: 24 },
  clear: {
    flexDirection: "column",
    justifyContent: "flex-start",
    alignItems: "flex-start",
    top: 0,
    left: 0,
    right: 0,
    bottom: 0,
    margin: 0,
    padding: 0,
    marginVertical: 0,
    marginRight: 0,
  },
  flexContainer: { flex: 1 },
  switch: isIos ? { transform: [{ scaleX: 0.8 }, { scaleY: 0.8 }], marginRight: -5 } : {},
} satisfies Record<string, ViewStyle>;
