import { useState } from "react";
import type { FlatList as PlainFlatList, ViewToken } from "react-native";
import { ANALYTICS_EVENT_TYPE } from "@/library/constants/analytics";
import { type StyleFactory, useStyles } from "@/library/theme";
import { FlatList, type KitFlatListProps } from "@/library/UI/FlatList";
import { Analytics } from "@/services/Analytics";
import type { ShelfCard } from "../../selectors";
import { Card } from "./Card";
import { CARD_STEP } from "./constants";

interface CardsProps
  extends Pick<
    KitFlatListProps<ShelfCard>,
    "onScroll" | "onTouchMove" | "onScrollToIndexFailed" | "scrollEventThrottle"
  > {
  reference: React.Ref<PlainFlatList<ShelfCard>>;
  cards: ShelfCard[];
  onPressServiceCard(service: { link?: string; alias: string }): void;
}

const PLACEHOLDERS: ShelfCard[] = ["1", "2", "3"].map((id) => ({
  id,
  isDummy: true,
  alias: "",
  icon: "",
  title: "",
  text: "",
  link: "",
}));
const VIEWED = { itemVisiblePercentThreshold: 95, minimumViewTime: 150 };

/** Each service is reported once in a run of the app, however often it comes into view. */
// biome-ignore lint/plugin: once in a run, whoever looks
const reported = new Set<string>();

function report({ viewableItems }: { viewableItems: ViewToken<ShelfCard>[] }): void {
  for (const { item } of viewableItems) {
    if (item.isDummy || reported.has(item.alias)) continue;
    reported.add(item.alias);
    Analytics.customEvent(ANALYTICS_EVENT_TYPE.SHELF_ELEMENT_VIEW, { type: item.alias });
  }
}

export function Cards({ reference, cards, onPressServiceCard, ...list }: CardsProps) {
  const styles = useStyles(createStyles);
  const [getItemLayout] = useState(() => (_: unknown, index: number) => ({
    index,
    length: CARD_STEP,
    offset: styles.content.paddingLeft * 2 + index * CARD_STEP,
  }));
  const isDummy = cards.length === 0;
  return (
    <FlatList
      {...list}
      horizontal
      reference={reference}
      data={isDummy ? PLACEHOLDERS : cards}
      scrollEnabled={!isDummy}
      initialNumToRender={3}
      getItemLayout={getItemLayout}
      viewabilityConfig={VIEWED}
      onViewableItemsChanged={report}
      contentContainerStyle={styles.content}
      renderItem={({ item }) => <Card item={item} onPressServiceCard={onPressServiceCard} />}
    />
  );
}

const createStyles = (({ simple: { indent } }) => ({
  content: { paddingLeft: indent.s, paddingRight: indent.l },
})) satisfies StyleFactory;
