/*
 * Writes the allowed range and marks a bound that has just changed. Rendering compares the bounds
 * with the last known ones and sets the flags; an effect clears them after `NOTIFY_MS`. A range of
 * one value shows a single bound.
 */
import { useEffect, useState } from "react";
import { View as PlainView } from "react-native";
import { useStyles } from "@/library/theme";
import { formatNumber } from "@/library/Utils/numbers";
import { Text } from "../Text";
import { View } from "../View";
import { hintStyles } from "./styles";

const MILLION = 1_000_000;
const NOTIFY_MS = 500;
/**
 * Compared by identity: the effect starts no timer for this very object, so clearing must set it
 * and not an equal copy.
 */
const NONE = { min: false, max: false };

export const boundText = (bound: number): string =>
  bound > MILLION ? `${formatNumber(Math.round(bound / (MILLION / 10)) / 10)} млн` : String(formatNumber(bound, " "));

interface HintProps {
  minimumValue: number;
  maximumValue: number;
  plural?(value: number): string;
}

/** Says which values are allowed, and marks a bound that has just changed. */
export function Hint({ minimumValue: min, maximumValue: max, plural }: HintProps) {
  const styles = useStyles(hintStyles);
  const [known, setKnown] = useState({ min, max });
  const [changed, setChanged] = useState(NONE);
  // Setting state here makes React render again at once; by then `known` holds the new bounds,
  // which ends the loop.
  if (known.min !== min || known.max !== max) {
    setKnown({ min, max });
    // A bound still marked stays so when the other one changes, and the new object restarts the
    // time for both.
    setChanged({ min: changed.min || known.min !== min, max: changed.max || known.max !== max });
  }
  useEffect(() => {
    if (changed === NONE) return;
    const timer = setTimeout(() => setChanged(NONE), NOTIFY_MS);
    return () => clearTimeout(timer);
  }, [changed]);

  const bound = (value: number, isMarked: boolean) => (
    <PlainView>
      <View late isShow={isMarked} style={styles.mark} />
      <Text style={styles.text}>{boundText(value)}</Text>
    </PlainView>
  );
  return (
    <PlainView style={styles.line}>
      {min === max ? null : (
        <>
          <Text style={styles.text}>{"от "}</Text>
          {bound(min, changed.min)}
          <Text style={styles.text}>{" до "}</Text>
        </>
      )}
      {bound(max, changed.max)}
      <Text style={styles.text}> {plural?.(max)}</Text>
    </PlainView>
  );
}
