import { useState } from "react";
import { useSelector } from "react-redux";
import { ANALYTICS_EVENT_TYPE } from "@/library/constants/analytics";
import { BrandSelectionMode, SearchFormClearType } from "@/library/constants/filter";
import { images, type StyleFactory, useStyles } from "@/library/theme";
import { Button } from "@/library/UI/Button";
import { Image } from "@/library/UI/Image";
import { Notice } from "@/library/UI/Notice";
import { TabSwitcher } from "@/library/UI/TabSwitcher";
import { Text } from "@/library/UI/Text";
import { View } from "@/library/UI/View";
import { Analytics } from "@/services/Analytics";
import { Config } from "@/services/Config";
import { getBrandFilterItemSelectionAnalyticsEvent } from "../brandBlocks";
import type { FilterRouteProps } from "../routes";
import { type BrandItem, slBrandListWithPopular } from "../selectors/catalogue";
import { FilterListHeader, ListPage } from "./chrome";
import { SectionList } from "./SectionList";
import { SearchField, SearchViewTransition, useListSearch } from "./search";

/** All brands of the country, or all of the others. */
const SHORTCUTS = [
  { id: "domestic", type: "domestic", title: "Все отечественные" },
  { id: "notDomestic", type: "notDomestic", title: "Все иномарки" },
] as const;

type Line = BrandItem | (typeof SHORTCUTS)[number];

const MODES = [
  { value: BrandSelectionMode.Include, title: "Добавить" },
  { value: BrandSelectionMode.Exclude, title: "Исключить" },
];

const isNamed = ({ titleLowerCase }: BrandItem, text: string) => titleLowerCase.includes(text);

/** Chooses a brand to search for, or one to leave out. */
export function BrandListScreen({
  onBrandPress,
  onDomesticPress,
  onNotDomesticPress,
  handleBack,
}: FilterRouteProps<"BrandList">) {
  const styles = useStyles(createStyles);
  const { brands, popularBrandList, commonList } = useSelector(slBrandListWithPopular);
  const [mode, setMode] = useState<BrandSelectionMode>(BrandSelectionMode.Include);
  const { found, ...search } = useListSearch({
    items: commonList,
    isMatch: isNamed,
    onNothingFound: () =>
      Analytics.customEvent(ANALYTICS_EVENT_TYPE.SEARCH_FORM_SEARCH_TAB_EMPTY, { type: SearchFormClearType.Mark }),
  });

  const choose = (line: Line) => {
    if (line.type === "brand") onBrandPress(line.id, mode);
    if (line.type === "domestic") onDomesticPress();
    if (line.type === "notDomestic") onNotDomesticPress();
    Analytics.customEvent(getBrandFilterItemSelectionAnalyticsEvent("brand", mode), { type: line });
    if (line.type !== "brand") handleBack();
  };
  const renderItem = (line: Line) => <ListItem title={line.title} onAction={() => choose(line)} />;

  const hasPopular = popularBrandList.length > 0;
  const sections = [
    { id: "domestic", items: mode === BrandSelectionMode.Include ? SHORTCUTS : [] },
    { id: "popular", title: "Популярные", items: popularBrandList },
    { id: "other", title: hasPopular ? "Остальные" : undefined, items: brands },
  ];
  return (
    <ListPage>
      <FilterListHeader title="Марка" handleBack={handleBack} />
      <SearchField search={search} placeholder="Поиск по маркам" type={SearchFormClearType.Mark} />
      {Config.checkFlag("canExcludeBrandsInFilter") ? (
        <View style={styles.modes}>
          <TabSwitcher<BrandSelectionMode> buttons={MODES} initialValue={mode} onChange={setMode} />
        </View>
      ) : null}
      <SearchViewTransition
        state={search.state}
        renderInitialState={() => <SectionList<Line> sections={sections} renderItem={renderItem} />}
        renderSearchingState={() => (
          <SectionList<Line>
            sections={[{ id: "found", items: found }]}
            renderItem={renderItem}
            renderEmpty={() => (
              <Notice
                title="К сожалению, ничего не найдено"
                text="Убедитесь, что название марки авто написано правильно."
              />
            )}
          />
        )}
      />
    </ListPage>
  );
}

function ListItem({ title, onAction }: { title: string; onAction(): void }) {
  const styles = useStyles(createStyles);
  return (
    <Button style={styles.line} onAction={onAction}>
      <Text i18n numberOfLines={1} ellipsizeMode="tail" style={styles.title}>
        {title}
      </Text>
      <Image source={images.IC_ARROW_RIGHT} resizeMode="contain" style={styles.arrow} />
    </Button>
  );
}

const createStyles = (({ color, simple: { fontSize, indent, itemHeight } }) => ({
  modes: { height: itemHeight.m, justifyContent: "center", marginTop: indent.s, marginHorizontal: indent.l },
  line: { flex: 1, height: itemHeight.m, flexDirection: "row", alignItems: "center" },
  title: { flex: 1, marginRight: indent.s, fontSize: fontSize.m, color: color.TEXT },
  arrow: { width: 12, height: 12 },
})) satisfies StyleFactory;
