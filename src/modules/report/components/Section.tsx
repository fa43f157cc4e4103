import type { ReactNode } from "react";
import { View } from "react-native";
import { images, type StyleFactory, useStyles } from "@/library/theme";
import { Button } from "@/library/UI/Button";
import { Collaps } from "@/library/UI/Collaps";
import { Image } from "@/library/UI/Image";
import { Text } from "@/library/UI/Text";
import type { ReportSection } from "../view/types";
import { Rows } from "./Rows";
import { StatusItem } from "./StatusItem";

interface FoldProps {
  title: string;
  isOpen: boolean;
  children: ReactNode;
}

/** A part of the report that opens when its title is pressed. */
export function Fold({ title, isOpen, children }: FoldProps) {
  const styles = useStyles(createStyles);
  return (
    <Collaps
      title={title}
      initIsShow={isOpen}
      style={styles.fold}
      renderTitle={({ onAction, isShow }) => (
        <Button aria-expanded={isShow} style={styles.head} onAction={onAction}>
          <Text i18n heading={2} style={styles.title}>
            {title}
          </Text>
          <Image source={images.IC_ARROW_BOTTOM_THIN} style={[styles.arrow, isShow && styles.turned]} />
        </Button>
      )}
    >
      <View style={styles.body}>{children}</View>
    </Collaps>
  );
}

/** One check: what it has come to, what stands behind it, and where that is known from. */
export function Section({ title, res, blocks = [], story = [], hint, isOpen }: ReportSection & { isOpen: boolean }) {
  const styles = useStyles(createStyles);
  return (
    <Fold title={title} isOpen={isOpen}>
      <View style={styles.line}>
        <StatusItem {...res} />
      </View>
      {blocks.map((rows, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: events have no other name
        <View key={index} style={styles.block}>
          <Rows rows={rows} />
        </View>
      ))}
      {story.map(({ id, title: what, date, comment }) => (
        <Text key={id} style={styles.event}>
          {what}
          <Text style={styles.date}>{` • ${date}`}</Text>
          {comment ? `\n${comment}` : ""}
        </Text>
      ))}
      <View style={styles.hint}>
        <Text style={styles.hintTitle}>Информация о данных</Text>
        <Text style={styles.hintText}>{hint}</Text>
      </View>
    </Fold>
  );
}

const createStyles = (({ color, simple: { borderRadius, fontSize, fontWeight, indent, lineHeight } }) => ({
  fold: { borderTopWidth: 1, borderColor: color.BORDER_CAR_INFO },
  head: { flexDirection: "row", alignItems: "center", gap: indent.s, paddingVertical: indent.l },
  title: {
    flex: 1,
    color: color.TEXT,
    fontSize: fontSize.l,
    lineHeight: lineHeight.l,
    fontWeight: fontWeight.semibold,
  },
  arrow: { width: 16, height: 16, tintColor: color.ICON },
  turned: { transform: [{ rotate: "180deg" }] },
  body: { gap: indent.m, paddingBottom: indent.l },
  line: { flexDirection: "row" },
  block: { padding: indent.m, borderWidth: 1, borderColor: color.BORDER_CAR_INFO, borderRadius: borderRadius.m },
  event: { color: color.TEXT, fontSize: fontSize.m, lineHeight: lineHeight.m },
  date: { color: color.TERTIARY_TEXT, fontSize: fontSize.s },
  hint: { gap: indent.xs, padding: indent.m, borderRadius: borderRadius.m, backgroundColor: "rgba(0, 124, 238, 0.08)" },
  hintTitle: { color: color.TEXT, fontSize: fontSize.s, lineHeight: lineHeight.s, fontWeight: fontWeight.semibold },
  hintText: { color: color.SECONDARY_TEXT, fontSize: fontSize.s, lineHeight: lineHeight.s },
})) satisfies StyleFactory;
