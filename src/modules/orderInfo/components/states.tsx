import { I } from "@/library/I";
import { type StyleFactory, useStyles } from "@/library/theme";
import { AnimatedDots } from "@/library/UI/AnimatedDots";
import { Button } from "@/library/UI/Button";
import { Placeholder } from "@/library/UI/Placeholder";
import { ScrollView } from "@/library/UI/ScrollView";
import { Text } from "@/library/UI/Text";
import { View } from "@/library/UI/View";

export function ErrorInfo({ onRepeat }: { onRepeat(): void }) {
  const styles = useStyles(createStyles);
  return (
    <View late isShow style={styles.fill}>
      <ScrollView contentContainerStyle={styles.center}>
        <Text i18n isTold style={styles.text}>
          Что-то пошло не так, попробуйте еще раз
        </Text>
        <Button simple text="Повторить" style={styles.repeat} textStyle={styles.repeatText} onAction={onRepeat} />
      </ScrollView>
    </View>
  );
}

/** The user has come back from paying, and the server doesn't know yet what came of it. */
export function StatusWaiter() {
  const styles = useStyles(createStyles);
  return (
    <View style={[styles.fill, styles.center]}>
      <Text i18n isTold heading={2} style={styles.title}>
        Пожалуйста, подождите
      </Text>
      <Text style={styles.text}>
        {I.text("Заказ ожидает оплаты")}
        <AnimatedDots />
      </Text>
    </View>
  );
}

const BARS = [40, 70, 40, 70, 90, 60, 50, 80] as const;
/** These begin another part of the order. */
const FIRST_OF_PART = [2, 6];

export function Loading() {
  const styles = useStyles(createStyles);
  return (
    <Placeholder style={[styles.fill, styles.bars]}>
      {BARS.map((width, index) => (
        <View
          // biome-ignore lint/suspicious/noArrayIndexKey: the index is its identity
          key={index}
          style={[
            styles.bar,
            { width: `${width}%` },
            index % 2 === 0 && styles.firstOfPair,
            FIRST_OF_PART.includes(index) && styles.firstOfPart,
          ]}
        />
      ))}
    </Placeholder>
  );
}

const createStyles = (({ color, simple: { borderRadius, fontSize, fontWeight, indent, lineHeight } }) => ({
  fill: { flex: 1 },
  center: { flexGrow: 1, alignItems: "center", justifyContent: "center", padding: indent.l, gap: indent.s },
  title: { fontSize: fontSize.big, fontWeight: fontWeight.semibold, textAlign: "center", color: color.TEXT },
  text: { fontSize: fontSize.m, lineHeight: lineHeight.l, textAlign: "center", color: color.TEXT },
  repeat: { minHeight: 48, justifyContent: "center", paddingHorizontal: indent.l },
  repeatText: { fontSize: fontSize.m, fontWeight: fontWeight.semibold, color: color.BUTTON_COLOR_PRIMARY },
  bars: { paddingHorizontal: indent.l },
  bar: { height: 16, marginTop: indent.xs, borderRadius: borderRadius.xs, backgroundColor: color.DUMMY },
  firstOfPair: { marginTop: indent.l },
  firstOfPart: { marginTop: indent.xxl },
})) satisfies StyleFactory;
