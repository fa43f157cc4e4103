import { type ReactNode, useDeferredValue } from "react";
import { View } from "react-native";

interface LaterProps {
  /** Of the children: what stands below them doesn't move when they come. */
  height?: number;
  children: ReactNode;
}

/** What is out of sight at first, or may follow a moment later: it is drawn once the rest of the screen stands. */
export const Later = ({ height, children }: LaterProps) =>
  useDeferredValue(true, false) ? children : height ? <View style={{ height }} /> : null;
