import { useEffect, useEffectEvent, useState } from "react";
import { StyleSheet, View } from "react-native";
import { useTimer } from "./useTimer";

/** The next press of a burst comes within this time. */
const BURST_MS = 400;

interface BurstGuardProps {
  shown: string | undefined;
  /** Presses have led to where it stands, too. */
  isNew?: boolean;
}

/**
 * Covers what lies below it for a moment each time something else is shown there: impatient presses that have led to it
 * were meant for what stood there before. The journeys wait for it by its name.
 */
export function BurstGuard({ shown, isNew }: BurstGuardProps) {
  const [settled, setSettled] = useState(isNew ? undefined : shown);
  const { start } = useTimer();
  const wait = useEffectEvent(() => start(() => setSettled(shown), BURST_MS));
  // biome-ignore lint/correctness/useExhaustiveDependencies: each change begins anew
  useEffect(() => wait(), [shown]);
  const take = () => {
    start(() => setSettled(shown), BURST_MS);
    return true;
  };
  return settled === shown ? null : (
    <View testID="pressGuard" style={StyleSheet.absoluteFill} onStartShouldSetResponder={take} />
  );
}
