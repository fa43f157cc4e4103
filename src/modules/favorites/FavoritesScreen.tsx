import { type Ref, useEffect, useEffectEvent, useImperativeHandle, useRef, useState } from "react";
import { ScrollView, useWindowDimensions, View } from "react-native";
import { al } from "@/library/al";
import { BindComponent } from "@/library/screens";
import { type StyleFactory, useStyles } from "@/library/theme";
import { Header } from "@/library/UI/Header";
import { TabSwitcher, type TabSwitcherHandle } from "@/library/UI/TabSwitcher";
import { Text } from "@/library/UI/Text";
import { useTimer } from "@/library/UI/useTimer";
import { View as KitView } from "@/library/UI/View";
import type { ScreenInstance } from "@/platform/navigator/types";
import { type BoundProps, bind } from "@/store/bind";
import { slConfig } from "@/store/selectors/config";
import { slSubsSearchHasNew } from "@/store/selectors/subsearch";
import type { RootState } from "@/store/types";
import { favoritesActions } from "./actions";
import { CarList } from "./components/CarList";
import { SearchList } from "./components/SearchList";
import type { FavoritesSlice } from "./types";

type Tab = FavoritesSlice["activeTab"];
const TABS: readonly Tab[] = ["ads", "searches"];
/** Beside the tabs. */
const TABS_MARGINS = 100;
/** So long without a movement the pages stand. */
const SETTLE_MS = 80;

const select = (state: RootState) => ({
  activeTab: state.favorites.activeTab,
  hasNewSearches: slSubsSearchHasNew(state),
  config: slConfig(state),
});

interface FavoritesProps extends BoundProps<ReturnType<typeof select>, typeof favoritesActions> {
  ref?: Ref<Partial<ScreenInstance>>;
}

/** The cars and searches that the user keeps, side by side. */
function Favorites({ ref, activeTab, hasNewSearches, config, ...actions }: FavoritesProps) {
  const styles = useStyles(createStyles);
  useImperativeHandle(ref, () => ({
    componentDidDisappear: () => void actions.onUpdateFavoritesScreen(),
  }));
  if (!config.boolean.isSubsearch) {
    return (
      <View style={styles.screen}>
        <Header centerItem={{ text: "Избранное" }} />
        <CarList />
      </View>
    );
  }
  return (
    <Pages
      activeTab={activeTab}
      hasNewSearches={hasNewSearches}
      onSelectTab={(tab) => void actions.onSelectTab({ tab })}
    />
  );
}

interface PagesProps {
  activeTab: Tab;
  hasNewSearches: boolean;
  onSelectTab(tab: Tab): void;
}

function Pages({ activeTab, hasNewSearches, onSelectTab }: PagesProps) {
  const styles = useStyles(createStyles);
  const { width } = useWindowDimensions();
  const pages = useRef<ScrollView>(null);
  const tabs = useRef<TabSwitcherHandle<Tab>>(null);
  const [first] = useState(activeTab || "ads");

  const turnTo = (tab: Tab, animated: boolean) => pages.current?.scrollTo({ x: TABS.indexOf(tab) * width, animated });
  // Pages that are being turned pass others by.
  const settle = useTimer();
  const follow = (place: number) => {
    tabs.current?.follow(place);
    settle.start(() => {
      const tab = TABS[Math.round(place)] ?? activeTab;
      tabs.current?.changeTab(tab);
      if (tab !== activeTab) onSelectTab(tab);
    }, SETTLE_MS);
  };
  const keepPage = useEffectEvent(() => turnTo(activeTab, false));
  // biome-ignore lint/correctness/useExhaustiveDependencies: a page is as wide as the window
  useEffect(() => keepPage(), [width]);

  return (
    <View style={styles.screen}>
      <KitView statusBar statusBarIos style={styles.bar}>
        <View style={[styles.tabs, { width: width - TABS_MARGINS }]}>
          <TabSwitcher
            ref={tabs}
            initialValue={first}
            buttons={[
              { value: "ads", title: "Объявления", accessibilityLabel: al("favorites", "topBar", "ads") },
              {
                value: "searches",
                title: <SearchesTitle isActive={activeTab === "searches"} hasNews={hasNewSearches} />,
                accessibilityLabel: al("favorites", "topBar", "searches"),
              },
            ]}
            onChange={(tab) => {
              turnTo(tab, true);
              onSelectTab(tab);
            }}
          />
        </View>
      </KitView>
      <ScrollView
        ref={pages}
        horizontal
        pagingEnabled
        showsHorizontalScrollIndicator={false}
        scrollEventThrottle={16}
        style={styles.screen}
        contentContainerStyle={styles.page}
        onScroll={({ nativeEvent }) => follow(nativeEvent.contentOffset.x / width)}
      >
        <View style={[styles.page, { width }]}>
          <CarList />
        </View>
        <View style={[styles.page, { width }]}>
          <SearchList />
        </View>
      </ScrollView>
    </View>
  );
}

function SearchesTitle({ isActive, hasNews }: { isActive: boolean; hasNews: boolean }) {
  const styles = useStyles(createStyles);
  return (
    <View style={styles.title}>
      <Text style={[styles.titleText, isActive && styles.active]}>Поиски</Text>
      {hasNews ? <View style={styles.dot} /> : null}
    </View>
  );
}

const createStyles = (({ color, simple: { fontSize } }) => ({
  screen: { flex: 1, backgroundColor: color.BACKGROUND_CONTRAST },
  // Lists scroll only within a height that is set.
  page: { height: "100%" },
  bar: { alignItems: "center" },
  tabs: { paddingVertical: 6 },
  title: { flexDirection: "row", alignItems: "center" },
  titleText: { fontSize: fontSize.s, color: color.TEXT_MEDIUM },
  active: { color: color.BLACK },
  dot: { width: 8, height: 8, marginLeft: 6, borderRadius: 4, backgroundColor: color.NOTIFY },
})) satisfies StyleFactory;

export const FavoritesScreen = bind(select, favoritesActions, "favorites")(BindComponent(Favorites, { isBack: false }));
