import { memo } from "react";
import { View } from "react-native";
import { useStyles } from "@/library/theme";
import { useSkeleton } from "../../../Skeleton";
import { Line } from "./Line";
import { cardStyles } from "./styles";

export interface Characteristic {
  id: string;
  content?: string;
  /** An accent word behind the value. */
  label?: string;
}

export const CharacteristicItem = memo(({ content, label }: Omit<Characteristic, "id">) => {
  const styles = useStyles(cardStyles);
  const value = <Line style={[styles.characteristicText, !label && styles.half]}>{content || "—"}</Line>;
  if (!label) return value;
  return (
    <View style={[styles.half, styles.characteristicRow]}>
      {content ? value : null}
      <Line style={styles.characteristicLabel}>{label}</Line>
    </View>
  );
});

const CELLS = [0, 1, 2, 3];
const PLACEHOLDERS = ["w".repeat(25), "w".repeat(10)];

/** Four facts, two in a row. */
export const Characteristics = memo(({ items }: { items: readonly Characteristic[] }) => {
  const styles = useStyles(cardStyles);
  const { enabled } = useSkeleton();
  return (
    <View style={enabled ? styles.placeholders : styles.characteristics}>
      {enabled
        ? PLACEHOLDERS.map((text) => <CharacteristicItem key={text} content={text} />)
        : CELLS.map((cell) => (
            <CharacteristicItem key={cell} content={items[cell]?.content} label={items[cell]?.label} />
          ))}
    </View>
  );
});
