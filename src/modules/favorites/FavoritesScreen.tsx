import { type Ref, useEffect, useEffectEvent, useImperativeHandle, useRef, useState } from "react";
import { ScrollView, useWindowDimensions, View } from "react-native";
import { BindComponent } from "@/library/screens";
import { type StyleFactory, useStyles } from "@/library/theme";
import { Header } from "@/library/UI/Header";
import { TabSwitcher, type TabSwitcherHandle } from "@/library/UI/TabSwitcher";
import { Text } from "@/library/UI/Text";
import { View as KitView } from "@/library/UI/View";
import type { ScreenInstance } from "@/platform/navigator/types";
import { type BoundProps, bind } from "@/store/bind";
import { slSubsSearchHasNew } from "@/store/selectors";
import { slConfig } from "@/store/selectors/config";
import type { RootState } from "@/store/types";
import { favoritesActions } from "./actions";
import { CarList } from "./components/CarList";
import { SearchList } from "./components/SearchList";
import type { FavoritesSlice } from "./types";

type Tab = FavoritesSlice["activeTab"];
const TABS: readonly Tab[] = ["ads", "searches"];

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
    componentDidAppear: () => void actions.getSearchSubs({ isBackground: true }),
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
  const keepPage = useEffectEvent(() => turnTo(activeTab, false));
  // biome-ignore lint/correctness/useExhaustiveDependencies: a page is as wide as the window
  useEffect(() => keepPage(), [width]);

  return (
    <View style={styles.screen}>
      <KitView statusBar statusBarIos style={styles.bar}>
        <View style={styles.tabs}>
          <TabSwitcher
            ref={tabs}
            initialValue={first}
            buttons={[
              { value: "ads", title: "Объявления" },
              { value: "searches", title: <SearchesTitle hasNews={hasNewSearches} /> },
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
        contentContainerStyle={styles.pages}
        onScroll={({ nativeEvent }) => {
          const place = nativeEvent.contentOffset.x / width;
          const tab = TABS[Math.round(place)];
          // Between two pages nothing is chosen yet.
          if (Math.abs(place - Math.round(place)) > 0.02 || !tab || tab === activeTab) return;
          tabs.current?.changeTab(tab);
          onSelectTab(tab);
        }}
      >
        <View style={{ width }}>
          <CarList />
        </View>
        <View style={{ width }}>
          <SearchList />
        </View>
      </ScrollView>
    </View>
  );
}

function SearchesTitle({ hasNews }: { hasNews: boolean }) {
  const styles = useStyles(createStyles);
  return (
    <View style={styles.title}>
      <Text style={styles.titleText}>Поиски</Text>
      {hasNews ? <View style={styles.dot} /> : null}
    </View>
  );
}

const createStyles = (({ color, simple: { fontSize, indent } }) => ({
  screen: { flex: 1, backgroundColor: color.BACKGROUND_CONTRAST },
  pages: { height: "100%" },
  bar: { alignItems: "center" },
  tabs: { width: "100%", maxWidth: 320, paddingHorizontal: indent.l, paddingVertical: 6 },
  title: { flexDirection: "row", alignItems: "center" },
  titleText: { fontSize: fontSize.medium, color: color.TEXT },
  dot: { width: 8, height: 8, marginLeft: 6, borderRadius: 4, backgroundColor: color.NOTIFY },
})) satisfies StyleFactory;

export const FavoritesScreen = bind(select, favoritesActions, "favorites")(BindComponent(Favorites, { isBack: false }));
