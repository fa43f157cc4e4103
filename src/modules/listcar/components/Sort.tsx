import { View } from "react-native";
import { images, type StyleFactory, useStyles } from "@/library/theme";
import { BottomSheet } from "@/library/UI/BottomSheet";
import { Button } from "@/library/UI/Button";
import { Image } from "@/library/UI/Image";
import { Text } from "@/library/UI/Text";
import { functionLast } from "@/library/Utils/timing";
import { checkboxRole } from "@/platform/accessibility";

interface SortProps {
  isShow: boolean;
  onClose(): void;
  items: Record<string, { title: string }>;
  selectValue: string | number;
  setSort(sort: { sortType: string; title: string }): void;
}

/** The list is loaded once the sheet has begun to go. */
const CLOSE_MS = 200;

export function Sort({ isShow, onClose, items, selectValue, setSort }: SortProps) {
  const styles = useStyles(createStyles);
  const choose = (sortType: string, title: string) => {
    onClose();
    functionLast("handleCloseSetSort", () => setSort({ sortType, title }), CLOSE_MS);
  };
  return (
    <BottomSheet isShow={isShow} onClose={onClose} title="Сортировка">
      <View role="radiogroup">
        {Object.entries(items).map(([id, { title }]) => {
          const isChosen = id === String(selectValue);
          return (
            <Button key={id} {...checkboxRole(isChosen, "radio")} style={styles.row} onAction={() => choose(id, title)}>
              <Text i18n style={[styles.text, isChosen && styles.chosen]}>
                {title}
              </Text>
              {isChosen ? (
                <Image source={images.IC_CHECK_MARK} color={styles.chosen.color} style={styles.mark} />
              ) : null}
            </Button>
          );
        })}
      </View>
    </BottomSheet>
  );
}

const createStyles = (({ color, simple: { fontSize, fontWeight, itemHeight } }) => ({
  row: { flexDirection: "row", alignItems: "center", justifyContent: "space-between", height: itemHeight.normal },
  text: { fontSize: fontSize.m, color: color.TEXT },
  chosen: { color: color.MAIN, fontWeight: fontWeight.semibold },
  mark: { width: 16, height: 16 },
})) satisfies StyleFactory;
