import { Keyboard } from "react-native";
import { connections } from "@/library/connections";
import { ANALYTICS_EVENT_TYPE } from "@/library/constants/analytics";
import { testLabel } from "../testLabel";
import { Around } from "./Around";
import { Full } from "./Full";
import { FullG } from "./FullG";
import { FullScale } from "./FullScale";
import { touchOf } from "./parts";
import { ScaleButton } from "./ScaleButton";
import { Simple } from "./Simple";
import { Touch } from "./Touch";
import type { ButtonProps } from "./types";
import { WithBackImageButton } from "./WithBackImageButton";

/** Every place of the app that can be pressed. */
export function Button({
  onAction,
  keyDismiss,
  accessibilityLabel,
  fullG,
  simple,
  full,
  fullAndroid,
  around,
  scale,
  fullScale,
  highlight,
  underlayColor = "#f4f4f9",
  ...rest
}: ButtonProps) {
  const { text, backImage } = rest;
  const press = () => {
    if (keyDismiss) Keyboard.dismiss();
    if (typeof onAction === "function") onAction();
    if (text) {
      connections.customEvent?.(
        ANALYTICS_EVENT_TYPE.DEBUG_BTN,
        { text, accessibilityLabel },
        { addProviders: ["ziraderiror"] },
      );
    }
  };
  const plain = { ...rest, onAction: press };
  const props = { ...plain, ...testLabel(accessibilityLabel) };

  if (fullG) return <FullG {...props} />;
  if (simple) return <Simple {...props} />;
  if (full || fullAndroid) return <Full {...props} />;
  if (around) return <Around {...props} />;
  if (scale) return <ScaleButton {...props} />;
  if (fullScale) return <FullScale {...props} />;
  if (highlight) return <Touch {...touchOf(props)} underlayColor={underlayColor} />;
  if (backImage) return <WithBackImageButton {...plain} />;
  return <Touch {...touchOf(props)} />;
}
