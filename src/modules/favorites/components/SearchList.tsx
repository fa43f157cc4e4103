import { useRef, useState } from "react";
import { View } from "react-native";
import { useSelector } from "react-redux";
import { I } from "@/library/I";
import { colors, images, type StyleFactory, useStyles } from "@/library/theme";
import { BottomSheet } from "@/library/UI/BottomSheet";
import { Button } from "@/library/UI/Button";
import { CustomToast, type CustomToastHandle } from "@/library/UI/CustomToast";
import { Image, type ImageSource } from "@/library/UI/Image";
import { Text } from "@/library/UI/Text";
import { getPluralWord, NO_BREAK_SPACE } from "@/library/Utils/numbers";
import type { SearchNotice } from "@/modules/filter/types";
import { Platform } from "@/services/Platform";
import { UserList } from "@/smartComponents/UserList";
import { slSubsSearch } from "@/store/selectors/subsearch";
import { useActions } from "@/store/useActions";
import { FAVORITES_LOAD_SEARCH_SUB } from "../types";
import { Nothing } from "./Nothing";

type SavedSearch = ReturnType<typeof slSubsSearch>[number];

const TOAST_MS = 5000;
/** An iPhone opens nothing while a sheet is still going. */
const SHEET_MS = () => (Platform.PlatformType.isIos ? 150 : 0);

/** The searches that the user keeps, with what is new in each. */
export function SearchList() {
  const styles = useStyles(createStyles);
  const { favorites } = useActions();
  const searches = useSelector(slSubsSearch);
  const toast = useRef<CustomToastHandle>(null);
  const [changed, setChanged] = useState<SavedSearch["id"]>();

  const tell = ({ text, action }: SearchNotice) =>
    toast.current?.handleOpen({ text, onAction: action, time: TOAST_MS });
  const choose = (change: (id: SavedSearch["id"]) => unknown) => () => {
    setChanged(undefined);
    if (changed !== undefined) setTimeout(() => change(changed), SHEET_MS());
  };
  return (
    <View style={styles.list}>
      <UserList
        requests={[FAVORITES_LOAD_SEARCH_SUB]}
        loads="shown"
        onLoad={() => favorites.getSearchSubs({ isBackground: true })}
        onRefresh={() => favorites.getSearchSubs()}
        empty={
          <Nothing
            accessibilityLabel="favorites_searches_empty_button"
            image={images.IMG_FAVORITES_SEARCHES_EMPTY}
            title="Нет сохраненных поисков"
            text="Создайте подписку, и мы пришлем уведомление, когда появится подходящий вам автомобиль"
          />
        }
        data={searches}
        initialNumToRender={7}
        contentContainerStyle={styles.content}
        renderItem={({ item }) => (
          <Tile
            search={item}
            onOpen={() => void favorites.onOpenSearcSub({ id: item.id })}
            onSettings={() => setChanged(item.id)}
          />
        )}
      />
      <CustomToast ref={toast} isBottomBar />
      <BottomSheet isShow={changed !== undefined} onClose={() => setChanged(undefined)}>
        <View>
          <SheetRow
            icon={images.IC_EDITABLE}
            text="Редактировать"
            onPress={choose((id) => void favorites.onEditPress({ id }))}
          />
          <SheetRow
            isDanger
            icon={images.IC_CLOSE}
            text="Удалить поиск"
            onPress={choose((id) => void favorites.onDeletePress({ id, onResolve: tell }))}
          />
        </View>
      </BottomSheet>
    </View>
  );
}

/** A price may stand at the end of a line, but not on both sides of it. */
const keepNumbers = (title: string) => title.replace(/(\d) (?=\d{3}(?!\d)|₽)/g, `$1${NO_BREAK_SPACE}`);

/** "5 новых объявлений" */
const countNews = (count: number) =>
  count > 0
    ? `${count} ${getPluralWord(count, "новое объявление", "новых объявления", "новых объявлений")}`
    : "Нет новых объявлений";

function Tile({ search, onOpen, onSettings }: { search: SavedSearch; onOpen(): void; onSettings(): void }) {
  const styles = useStyles(createStyles);
  const hasNews = search.numOfNewAds > 0;
  return (
    <View style={styles.tile}>
      <Button scale containerStyle={styles.fill} style={styles.open} onAction={onOpen}>
        <Text numberOfLines={2} ellipsizeMode="tail" style={styles.title}>
          {keepNumbers(search.title || I.text("Сохраненный поиск"))}
        </Text>
        <View style={[styles.chip, hasNews && styles.newChip]}>
          <Text style={[styles.chipText, hasNews && styles.newText]}>{countNews(search.numOfNewAds)}</Text>
        </View>
      </Button>
      <Button aria-label="Настройки поиска" hitSlop={10} style={styles.settings} onAction={onSettings}>
        <Image source={images.IC_VERTICAL_DOTS} color={styles.icon.color} style={styles.icon} />
      </Button>
    </View>
  );
}

interface SheetRowProps {
  icon: ImageSource;
  /** In Russian; translated on render. */
  text: string;
  isDanger?: boolean;
  onPress(): void;
}

function SheetRow({ icon, text, isDanger, onPress }: SheetRowProps) {
  const styles = useStyles(createStyles);
  const look = isDanger ? styles.danger : styles.usual;
  return (
    <Button style={styles.sheetRow} onAction={onPress}>
      <Image source={icon} color={look.color} style={styles.icon} />
      <Text style={[styles.sheetText, look]}>{text}</Text>
    </Button>
  );
}

const createStyles = (({ color, simple: { borderRadius, fontSize, fontWeight, indent, itemHeight, lineHeight } }) => ({
  list: { flex: 1, backgroundColor: color.BACKGROUND },
  content: { gap: indent.m, padding: indent.l },
  fill: { flex: 1 },
  tile: { flexDirection: "row", borderRadius: borderRadius.m, backgroundColor: color.WHITE },
  open: { alignItems: "flex-start", gap: indent.m, padding: indent.l },
  title: { fontSize: fontSize.m, fontWeight: fontWeight.semibold, lineHeight: lineHeight.m, color: color.TEXT },
  chip: {
    paddingHorizontal: indent.s,
    paddingVertical: 4,
    borderRadius: borderRadius.s,
    backgroundColor: `${colors.BLUE_GRAY}26`,
  },
  newChip: { backgroundColor: `${colors.LIGHT_RED}1A` },
  chipText: { fontSize: fontSize.s, color: colors.BLUE_GRAY },
  newText: { color: colors.LIGHT_RED },
  settings: { padding: indent.l },
  icon: { width: 24, height: 24, color: color.ICON },
  sheetRow: { flexDirection: "row", alignItems: "center", gap: indent.l, height: itemHeight.normal },
  sheetText: { fontSize: fontSize.m },
  usual: { color: color.TEXT },
  danger: { color: colors.CORAL_RED },
})) satisfies StyleFactory;
