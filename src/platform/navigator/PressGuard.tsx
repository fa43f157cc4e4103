import { useEffect, useState } from "react";
import { StyleSheet, View } from "react-native";
import { useFromModel } from "./model";

/** The second press of a double one comes within this time. */
const DOUBLE_PRESS_MS = 300;

interface PressGuardProps {
  /** Whether what it guards is in front now. */
  readFront(): boolean;
  /** It is there from the start of the app. */
  isStart: boolean;
}

/**
 * Covers a screen, or the tab bar, until that has been in front for a moment: a double press that brought it was meant for
 * what stood there before.
 */
export function PressGuard({ readFront, isStart }: PressGuardProps) {
  const isFront = useFromModel(readFront);
  const [isOn, setOn] = useState(!isStart);
  useEffect(() => {
    const timer = setTimeout(() => setOn(!isFront), isFront ? DOUBLE_PRESS_MS : 0);
    return () => clearTimeout(timer);
  }, [isFront]);
  return isOn ? (
    <View testID="pressGuard" style={StyleSheet.absoluteFill} onStartShouldSetResponder={() => true} />
  ) : null;
}
