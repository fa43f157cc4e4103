import { useWindowDimensions } from "react-native";
import { type StyleFactory, useStyles } from "@/library/theme";
import { Button } from "@/library/UI/Button";
import { ScrollView } from "@/library/UI/ScrollView";
import { View } from "@/library/UI/View";
import type { ChatAction } from "../../view";
import { useAnswer } from "./useAnswer";

/** Answers in place of the input. Two fill the screen from margin to margin; more of them scroll. */
export function FastActions({ actions }: { actions: readonly ChatAction[] }) {
  const styles = useStyles(createStyles);
  const { width } = useWindowDimensions();
  const onAnswer = useAnswer("FastActionList");
  const { gap, paddingHorizontal } = styles.row;
  return (
    <View late isShow>
      <ScrollView horizontal bounces={false} contentContainerStyle={[styles.row, { minWidth: width }]}>
        {actions.map((action) => (
          <Button
            key={String(action.id)}
            full
            numberOfLines={2}
            text={action.text}
            color={action.color || undefined}
            textStyle={styles.label}
            style={{ width: (width - gap) / 2 - paddingHorizontal }}
            onAction={() => onAnswer(action)}
          />
        ))}
      </ScrollView>
    </View>
  );
}

const createStyles = (({ simple: { indent, lineHeight } }) => ({
  row: { flexDirection: "row", justifyContent: "flex-end", gap: indent.s, paddingHorizontal: indent.l },
  label: { lineHeight: lineHeight.m },
})) satisfies StyleFactory;
