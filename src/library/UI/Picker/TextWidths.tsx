import { useRef } from "react";
import { type StyleProp, Text, type TextStyle, View } from "react-native";
import { type StyleFactory, useStyles } from "@/library/theme";

interface TextWidthsProps {
  texts: readonly string[];
  style: StyleProp<TextStyle>;
  /** Told all widths at once, in the order of the texts. */
  onMeasured(widths: readonly number[]): void;
}

/** Measures texts by drawing them unseen, in the font that they are shown in. */
export const TextWidths = ({ texts, ...rest }: TextWidthsProps) => (
  <Unseen key={texts.join("\n")} texts={texts} {...rest} />
);

function Unseen({ texts, style, onMeasured }: TextWidthsProps) {
  const styles = useStyles(createStyles);
  const widths = useRef<number[]>([]);
  return (
    <View aria-hidden style={styles.unseen}>
      <View style={styles.page}>
        {texts.map((text, index) => (
          <Text
            // biome-ignore lint/suspicious/noArrayIndexKey: a text is known by its place
            key={index}
            style={style}
            onLayout={({ nativeEvent }) => {
              widths.current[index] = nativeEvent.layout.width;
              if (Object.keys(widths.current).length === texts.length) onMeasured([...widths.current]);
            }}
          >
            {text}
          </Text>
        ))}
      </View>
    </View>
  );
}

const createStyles = (() => ({
  unseen: { position: "absolute", width: 0, height: 0, overflow: "hidden" },
  /** Wide enough for any text. */
  page: { width: 10_000, alignItems: "flex-start" },
})) satisfies StyleFactory;
