import { useEffect, useRef, useState } from "react";
import { StyleSheet, View } from "react-native";

/** The next press of a burst comes within this time. */
const BURST_MS = 500;
/** Whoever goes on pressing after this time means what he sees. */
const LONGEST_BURST_MS = 1000;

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
  const [presses, setPresses] = useState(0);
  const end = useRef(0);
  // biome-ignore lint/correctness/useExhaustiveDependencies: each change begins anew
  useEffect(() => {
    end.current = Date.now() + LONGEST_BURST_MS;
  }, [shown]);
  // biome-ignore lint/correctness/useExhaustiveDependencies: each press prolongs it
  useEffect(() => {
    const timer = setTimeout(() => setSettled(shown), Math.min(BURST_MS, end.current - Date.now()));
    return () => clearTimeout(timer);
  }, [shown, presses]);
  const take = () => {
    setPresses((count) => count + 1);
    return true;
  };
  return settled === shown ? null : (
    <View testID="pressGuard" style={StyleSheet.absoluteFill} onStartShouldSetResponder={take} />
  );
}
