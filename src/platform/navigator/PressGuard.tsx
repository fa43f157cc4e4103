import { useEffect, useState } from "react";
import { StyleSheet, View } from "react-native";
import { useFromModel } from "./model";
import { isInFront } from "./order";

/** The second press of a double one comes within this time. */
const DOUBLE_PRESS_MS = 300;

/** Covers a screen until it has been in front for a moment: a double press that brought it was meant for the one before. */
export function PressGuard({ screenKey, isStart }: { screenKey: string; isStart: boolean }) {
  const isFront = useFromModel(() => isInFront(screenKey));
  const [isOn, setOn] = useState(!isStart);
  useEffect(() => {
    const timer = setTimeout(() => setOn(!isFront), isFront ? DOUBLE_PRESS_MS : 0);
    return () => clearTimeout(timer);
  }, [isFront]);
  return isOn ? (
    <View testID="pressGuard" style={StyleSheet.absoluteFill} onStartShouldSetResponder={() => true} />
  ) : null;
}
