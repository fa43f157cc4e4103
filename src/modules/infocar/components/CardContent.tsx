import { useRef, useState } from "react";
import { Animated, type FlatList, type ViewStyle } from "react-native";
import { useSelector } from "react-redux";
import { useAccess } from "@/library/AccessLayer";
import { Section } from "@/library/screens";
import { type StyleFactory, Theme, useStyles } from "@/library/theme";
import { CustomToast, type CustomToastHandle } from "@/library/UI/CustomToast";
import { useBottomInset } from "@/library/UI/useBottomInset";
import type { RootState } from "@/store/types";
import { slIsOwnAd } from "../shown";
import { INFO_CAR_LOAD_SIMILAR_CARS } from "../types";
import { type WidgetId, widgetsOf } from "../widgets";
import { CardHostContext } from "./host";
import type { CardReports } from "./reports";
import { rows } from "./rows";

interface CardContentProps {
  scrollOffset: Animated.Value;
  reports: CardReports;
}

const slIsLoadingSimilar = ({ loaded }: RootState) => Boolean(loaded[INFO_CAR_LOAD_SIMILAR_CARS]);

/** The rows of one car, from its photos to similar cars. */
export function CardContent({ scrollOffset, reports }: CardContentProps) {
  const styles = useStyles(createStyles);
  const hasAccess = useAccess();
  const isOwnAd = useSelector(slIsOwnAd);
  const isLoadingSimilar = useSelector(slIsLoadingSimilar);
  const list = useRef<FlatList<WidgetId>>(null);
  const toast = useRef<CustomToastHandle>(null);
  const inset = useBottomInset();
  const [isScrollable, setScrollEnabled] = useState(true);
  const [onScroll] = useState(() =>
    Animated.event([{ nativeEvent: { contentOffset: { y: scrollOffset } } }], {
      useNativeDriver: process.env.EXPO_OS !== "web",
    }),
  );

  const host = {
    setScrollEnabled,
    scrollTo: (item: WidgetId) => list.current?.scrollToItem({ item, viewOffset: barHeight() }),
    goToTop: () => list.current?.scrollToOffset({ offset: 0, animated: false }),
    openCreditModal() {},
    openBuyout() {},
    showToast: (content: Parameters<CustomToastHandle["handleOpen"]>[0]) => toast.current?.handleOpen(content),
  };
  return (
    <CardHostContext value={host}>
      <Animated.FlatList
        ref={list}
        data={widgetsOf(isOwnAd, hasAccess)}
        keyExtractor={keyOf}
        renderItem={renderRow}
        // What stands below the first screen is drawn a moment later, and then stays.
        initialNumToRender={FIRST_ROWS}
        maxToRenderPerBatch={ROWS_AT_ONCE}
        windowSize={SCREENS}
        removeClippedSubviews={false}
        scrollEnabled={isScrollable}
        scrollEventThrottle={16}
        onScroll={onScroll}
        keyboardDismissMode="on-drag"
        keyboardShouldPersistTaps="handled"
        automaticallyAdjustKeyboardInsets
        contentInsetAdjustmentBehavior="never"
        showsVerticalScrollIndicator={false}
        viewabilityConfig={SEEN}
        onViewableItemsChanged={reports.onRowsSeen}
        onEndReachedThreshold={NEAR_END / Theme.params.height}
        onEndReached={() => reports.onEndNear(isLoadingSimilar)}
        style={styles.list}
      />
      <CustomToast ref={toast} safeAreaInfo={inset} />
    </CardHostContext>
  );
}

const FIRST_ROWS = 8;
const ROWS_AT_ONCE = 4;
const SCREENS = 100;
/** In points. */
const NEAR_END = 450;
const SEEN = { itemVisiblePercentThreshold: 50, minimumViewTime: 150 };

const barHeight = () => {
  const { statusBarHeight = 0, topBarHeight = 0 } = Theme.theme.constants ?? {};
  return statusBarHeight + topBarHeight;
};

const keyOf = (id: WidgetId) => id;

function renderRow({ item }: { item: WidgetId }) {
  const Row = rows[item];
  return (
    <Section>
      <Row />
    </Section>
  );
}

const createStyles = (() => ({ list: { flex: 1 } satisfies ViewStyle })) satisfies StyleFactory;
