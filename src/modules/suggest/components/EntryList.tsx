import type { ComponentProps } from "react";
import { type StyleFactory, useStyles } from "@/library/theme";
import { Text } from "@/library/UI/Text";
import { View } from "@/library/UI/View";
import type { SuggestEntry } from "../types";
import { Item } from "./Item";

interface EntryListProps extends Omit<ComponentProps<typeof Item>, "entry"> {
  title?: string;
  entries: readonly SuggestEntry[];
}

export function EntryList({ title, entries, ...item }: EntryListProps) {
  const styles = useStyles(createStyles);
  if (entries.length === 0) return null;
  return (
    <View style={styles.list}>
      {title ? (
        <Text i18n heading={2} style={styles.title}>
          {title}
        </Text>
      ) : null}
      {entries.map((entry) => (
        <Item key={entry.id} entry={entry} {...item} />
      ))}
    </View>
  );
}

const createStyles = (({ color, simple: { indent, fontSize, fontWeight } }) => ({
  list: { paddingVertical: indent.s },
  title: {
    paddingHorizontal: indent.l,
    paddingVertical: indent.xs,
    fontSize: fontSize.s,
    fontWeight: fontWeight.semibold,
    color: color.SECONDARY_TEXT,
  },
})) satisfies StyleFactory;
