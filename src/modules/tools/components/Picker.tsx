import { type Ref, useImperativeHandle, useState } from "react";
import { I } from "@/library/I";
import { images, type StyleFactory, useStyles } from "@/library/theme";
import { BottomSheet } from "@/library/UI/BottomSheet";
import { Button } from "@/library/UI/Button";
import { Image } from "@/library/UI/Image";
import { SearchPanel } from "@/library/UI/SearchPanel";
import { Text } from "@/library/UI/Text";
import { View } from "@/library/UI/View";

export interface PickerHandle {
  handleOpen(): void;
  handleClose(): void;
}

interface PickerProps {
  ref: Ref<PickerHandle>;
  items: readonly string[];
  favorites?: readonly string[];
  title: string;
  selectValue: string;
  onAction(item: string): void;
  onAddFavorite?(item: string): void;
  onRemoveFavorite?(item: string): void;
  searchInputPlaceholder: string;
  /** Shown when no item fits what is searched for. */
  emptyListText?: string;
}

/** A sheet with a list to search and pick from. What was picked becomes a favourite. */
export function Picker(props: PickerProps) {
  const { ref, items, favorites = [], title, selectValue, onAction, onAddFavorite, onRemoveFavorite } = props;
  const styles = useStyles(createStyles);
  const [isVisible, setVisible] = useState(false);
  const [searchString, setSearchString] = useState("");
  const handleClose = () => setVisible(false);
  const handleOpen = () => {
    setSearchString("");
    setVisible(true);
  };
  useImperativeHandle(ref, () => ({ handleOpen, handleClose }));

  const found = items.filter((item) => item.toLowerCase().includes(searchString.toLowerCase()));
  const pick = (item: string) => {
    handleClose();
    onAction(item);
    if (!favorites.includes(item)) onAddFavorite?.(item);
  };
  return (
    <BottomSheet isShow={isVisible} title={title} onClose={handleClose}>
      <SearchPanel placeholder={I.text(props.searchInputPlaceholder)} onChangeText={setSearchString} />
      <View>
        {found.map((item) => {
          const isFavorite = favorites.includes(item);
          return (
            <Row
              key={item}
              text={item}
              isSelected={item === selectValue}
              isFavorite={isFavorite}
              onPick={() => pick(item)}
              onStar={() => (isFavorite ? onRemoveFavorite : onAddFavorite)?.(item)}
            />
          );
        })}
      </View>
      {found.length === 0 && props.emptyListText ? (
        <Text i18n style={styles.empty}>
          {props.emptyListText}
        </Text>
      ) : null}
    </BottomSheet>
  );
}

interface RowProps {
  text: string;
  isSelected: boolean;
  isFavorite: boolean;
  onPick(): void;
  onStar(): void;
}

function Row({ text, isSelected, isFavorite, onPick, onStar }: RowProps) {
  const styles = useStyles(createStyles);
  // A star that was taken away can be given back as long as the list is open.
  const [wasFavorite] = useState(isFavorite);
  return (
    <View style={styles.row}>
      <Button style={styles.item} onAction={onPick}>
        <Text numberOfLines={1} ellipsizeMode="tail" style={[styles.text, isSelected && styles.selected]}>
          {text}
        </Text>
      </Button>
      {isFavorite || wasFavorite ? (
        <Button
          aria-label={`${I.text(isFavorite ? "Убрать из избранного" : "Добавить в избранное")}: ${text}`}
          style={styles.star}
          onAction={onStar}
        >
          <Image
            source={isFavorite ? images.IC_STAR : images.IC_RATING}
            resizeMode="contain"
            color={isFavorite ? styles.selected.color : styles.dim.color}
            style={styles.icon}
          />
        </Button>
      ) : null}
    </View>
  );
}

const createStyles = (({ color, simple: { fontSize, fontWeight, indent, itemHeight, lineHeight } }) => ({
  row: { flexDirection: "row", alignItems: "center", height: itemHeight.normal },
  item: { flex: 1, height: itemHeight.normal, justifyContent: "center" },
  text: { fontSize: fontSize.m, color: color.TEXT },
  selected: { fontSize: fontSize.m + 2, fontWeight: fontWeight.semibold, color: color.MAIN },
  star: { width: itemHeight.normal, height: itemHeight.normal, alignItems: "center", justifyContent: "center" },
  icon: { width: 24, height: 24 },
  dim: { color: color.TERTIARY_TEXT },
  empty: {
    marginVertical: indent.l,
    fontSize: fontSize.m,
    lineHeight: lineHeight.l,
    textAlign: "center",
    color: color.SECONDARY_TEXT,
  },
})) satisfies StyleFactory;
