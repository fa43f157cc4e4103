import type { Ref } from "react";
import type { View as PlainView } from "react-native";
import { I } from "@/library/I";
import { images, type StyleFactory, useStyles, useThemeColors } from "@/library/theme";
import { Button } from "@/library/UI/Button";
import { HorizontalCollaps } from "@/library/UI/HorizontalCollaps";
import { Image } from "@/library/UI/Image";
import { TextInput } from "@/library/UI/TextInput";
import { View } from "@/library/UI/View";
import { SEARCH_BAR_HEIGHT } from "../../types";
import { CANCEL_ROOM, MOVE_MS } from "./constants";

interface StaticSearchBarProps {
  /** To what opens the suggestions. */
  pressRef?: Ref<PlainView>;
  /** Shows the filter's button; without it the field leaves room at its right. */
  isShow?: boolean;
  duration?: number;
  onOpenFilter(): void;
  onOpenSuggestScreen(): void;
}

/** The field of the home screen. Nothing is typed here: a press leads to the suggestions. */
export function StaticSearchBar({
  pressRef,
  isShow,
  duration,
  onOpenFilter,
  onOpenSuggestScreen,
}: StaticSearchBarProps) {
  const styles = useStyles(createStyles);
  const colors = useThemeColors();
  const time = duration || MOVE_MS;
  return (
    <View style={styles.row}>
      <View style={styles.field}>
        <View style={styles.prompt} aria-hidden>
          <Image source={images.IC_SEARCH} color={colors.MAIN} style={styles.searchIcon} />
          <TextInput
            editable={false}
            tabIndex={-1}
            placeholder={I.text("Марка или модель авто")}
            placeholderTextColor={colors.DARK_80}
            style={styles.text}
          />
        </View>
        <Button
          ref={pressRef}
          accessibilityLabel="search_btn_searchInput"
          aria-label={I.text("Марка или модель авто")}
          style={styles.press}
          onAction={onOpenSuggestScreen}
        />
        <View late isShow={isShow} duration={time / 2} durationHide={time / 2} style={styles.filterPlace}>
          <Button
            accessibilityLabel="search_btn_filter"
            aria-label="Фильтр"
            style={styles.filter}
            onAction={onOpenFilter}
          >
            <Image source={images.IC_FILTER} color={colors.MAIN} style={styles.filterIcon} />
          </Button>
        </View>
      </View>
      <HorizontalCollaps initCollaps collaps={isShow} width={CANCEL_ROOM} direction="right" duration={time} />
    </View>
  );
}

const createStyles = (({ color, macro, view, simple: { indent, fontSize, borderRadius } }) => ({
  row: { flexDirection: "row", paddingHorizontal: indent.l },
  field: {
    flex: 1,
    flexDirection: "row",
    height: SEARCH_BAR_HEIGHT,
    borderRadius: borderRadius.xl,
    backgroundColor: color.TEXT_INPUT,
  },
  prompt: { flex: 1, flexDirection: "row", alignItems: "center", paddingLeft: indent.l, pointerEvents: "none" },
  searchIcon: view.icon,
  text: {
    flex: 1,
    height: "100%",
    minWidth: 0,
    paddingVertical: 0,
    paddingHorizontal: indent.s,
    fontSize: fontSize.s,
    color: color.DARK,
  },
  press: { ...macro.absoluteFillObject, borderRadius: borderRadius.xl },
  filterPlace: { alignSelf: "center" },
  filter: {
    width: 56,
    height: SEARCH_BAR_HEIGHT,
    borderRadius: borderRadius.xl,
    alignItems: "center",
    justifyContent: "center",
  },
  filterIcon: { width: 24, height: 24 },
})) satisfies StyleFactory;
