import { useEffect, useRef, useState } from "react";
import type { FlatList, NativeScrollEvent, NativeSyntheticEvent } from "react-native";
import { Theme } from "@/library/theme";
import { View } from "@/library/UI/View";
import type { ShelfCard, ShelfContent, ShelfTab } from "../../selectors";
import { HomeSection } from "../HomeSection";
import { Cards } from "./Cards";
import { CARD_INSET, CARD_STEP, getShelfTabConstants } from "./constants";
import type { Span } from "./TabIndicator";
import { Tabs } from "./Tabs";

interface ShelfProps extends ShelfContent {
  onPressServiceCard(service: { link?: string; alias: string }): void;
}

const SCROLL_MS = 120;
/** The list scrolls by itself to a pressed tab's cards; a pause longer than this means that the user scrolls. */
const PAUSE_MS = 1000;
const { tabGap } = Theme.createStyleContants(getShelfTabConstants);
const ignore = () => undefined;

/** Which group the user looks at, when the cards are scrolled so far. */
function findTab(tabs: ShelfTab[], { contentOffset, contentSize, layoutMeasurement }: NativeScrollEvent): number {
  const card = Math.floor((contentOffset.x + CARD_INSET) / CARD_STEP);
  if (card <= 0) return 0;
  const end = Math.ceil(contentOffset.x + layoutMeasurement.width) + CARD_STEP;
  if (end >= contentSize.width) return tabs.length - 1;
  return Math.max(
    0,
    tabs.findLastIndex(({ startIndex }) => startIndex <= card),
  );
}

/** The product's services: all in one row, with a tab for each group. */
export function Shelf({ cards, tabs, onPressServiceCard }: ShelfProps) {
  const tabList = useRef<FlatList<ShelfTab>>(null);
  const cardList = useRef<FlatList<ShelfCard>>(null);
  const widths = useRef(new Map<string, number>());
  const active = useRef<string>(undefined);
  /** Until then the list is on its way to a pressed tab's cards. */
  const lockedUntil = useRef(0);
  const scrolled = useRef(false);
  const [indicator, setIndicator] = useState<Span & { alias?: string }>({ x: 0, width: 0 });

  const titleWidth = (alias: string) => Math.max(0, (widths.current.get(alias) ?? tabGap) - tabGap);
  const moveTo = (index: number) => {
    const { alias } = tabs[index];
    const x = tabs.slice(0, index).reduce((sum, tab) => sum + (widths.current.get(tab.alias) ?? 0), 0);
    setIndicator({ alias, x: Math.round(x), width: Math.round(titleWidth(alias)) });
  };
  const activate = (index: number) => {
    const { alias } = tabs[index];
    active.current = alias;
    moveTo(index);
    tabList.current?.scrollToIndex({ index, viewOffset: (titleWidth(alias) || 16) + 100 });
  };

  const groups = tabs.map(({ alias }) => alias).join();
  // biome-ignore lint/correctness/useExhaustiveDependencies: other groups or cards begin from the start
  useEffect(() => {
    lockedUntil.current = 0;
    active.current = undefined;
    if (scrolled.current) cardList.current?.scrollToOffset({ offset: 0 });
    scrolled.current = false;
  }, [groups, cards.length]);

  const handleTabWidth = (alias: string, width: number) => {
    widths.current.set(alias, width);
    if (!alias) return;
    const index = active.current === undefined ? 0 : tabs.findIndex((tab) => tab.alias === active.current);
    if (tabs[index]?.alias === alias) moveTo(index);
  };
  const handleTabPress = (alias: string, startIndex: number) => {
    const index = tabs.findIndex((tab) => tab.alias === alias);
    if (index < 0) return;
    lockedUntil.current = performance.now() + PAUSE_MS;
    activate(index);
    cardList.current?.scrollToIndex({ index: startIndex, viewOffset: CARD_INSET });
  };
  const handleScroll = ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
    if (tabs.length === 0) return;
    scrolled.current = true;
    if (performance.now() < lockedUntil.current) {
      lockedUntil.current = performance.now() + PAUSE_MS;
      return;
    }
    const index = findTab(tabs, nativeEvent);
    if (tabs[index].alias !== active.current) activate(index);
  };

  const unlock = () => {
    lockedUntil.current = 0;
  };
  /** In a browser, a mouse scrolls without any touch. */
  const byWheel: object = { onWheel: unlock };

  const shelf = (
    <View wave={cards.length === 0} horizontal style={{ marginTop: Theme.theme.simple.indent.xl }}>
      <Tabs
        reference={tabList}
        tabs={tabs}
        indicator={indicator}
        onTabPress={handleTabPress}
        onTabWidth={handleTabWidth}
      />
      <Cards
        reference={cardList}
        cards={cards}
        onPressServiceCard={onPressServiceCard}
        scrollEventThrottle={SCROLL_MS}
        onScroll={handleScroll}
        onScrollToIndexFailed={ignore}
        onTouchMove={unlock}
        {...byWheel}
      />
    </View>
  );
  return (
    <HomeSection part="shelf" isEmpty={cards.length === 0} placeholder={shelf}>
      {shelf}
    </HomeSection>
  );
}
