import { images, type StyleFactory, useStyles } from "@/library/theme";
import { Button } from "@/library/UI/Button";
import { Image } from "@/library/UI/Image";
import { SelectedText } from "@/library/UI/SelectedText";
import { View } from "@/library/UI/View";
import type { SuggestEntry } from "../types";

interface ItemProps {
  entry: SuggestEntry;
  searchText: string;
  onOpen(entry: SuggestEntry): void;
  onDelete(entry: SuggestEntry): void;
}

export function Item({ entry, searchText, onOpen, onDelete }: ItemProps) {
  const styles = useStyles(createStyles);
  const { title, isRecent } = entry;
  return (
    <View late isShow accessibilityLabel={isRecent ? "suggest_view_itemRecent" : "suggest_view_item"}>
      <Button highlight style={[styles.row, isRecent && styles.besideDelete]} onAction={() => onOpen(entry)}>
        <SelectedText
          text={title}
          boldText={searchText}
          numberOfLines={1}
          ellipsizeMode="tail"
          textStyle={styles.title}
          boldStyle={styles.match}
        />
      </Button>
      {isRecent ? (
        <Button
          accessibilityLabel="suggest_btn_deleteItem"
          aria-label={`Удалить «${title}»`}
          style={styles.delete}
          onAction={() => onDelete(entry)}
        >
          <Image source={images.IC_DELETE_RECENT} style={styles.cross} />
        </Button>
      ) : null}
    </View>
  );
}

const createStyles = (({ color, simple: { indent, itemHeight, fontSize, fontWeight } }) => ({
  row: { height: itemHeight.s, justifyContent: "center", paddingHorizontal: indent.l },
  besideDelete: { paddingRight: 56 },
  title: { fontSize: fontSize.m, color: color.TEXT },
  match: { color: color.MAIN, fontWeight: fontWeight.semibold },
  delete: {
    position: "absolute",
    right: 0,
    width: 48,
    height: itemHeight.s,
    alignItems: "center",
    justifyContent: "center",
  },
  cross: { width: 10, height: 10 },
})) satisfies StyleFactory;
