import { useCallback, useState } from "react";
import type { StyleProp, ViewStyle, ViewToken } from "react-native";
import type { Car, CarSelection, ServerFilter } from "@/api";
import { ANALYTICS_EVENT_TYPE } from "@/library/constants/analytics";
import { type StyleFactory, useStyles } from "@/library/theme";
import { FlatList } from "@/library/UI/FlatList";
import { Separator } from "@/library/UI/Separator";
import { View } from "@/library/UI/View";
import { Analytics } from "@/services/Analytics";
import { CompilationHeader } from "@/smartComponents/Banners";
import { type OnUpdateViewableItems, SEARCH_SCREEN_SCROLL_TRACKER, useViewportListener } from "../../viewport";
import { CardAuto, PHOTO_WIDTH } from "./CardAuto";
import { CardHelp } from "./CardHelp";
import { useFirstThenAll } from "./useFirstThenAll";

interface CompilationsProps {
  data: CarSelection[];
  style?: StyleProp<ViewStyle>;
  onCardPress(uuid: string, eventName: string, car: Car): void;
  onFilterPress(compilation: { filter: ServerFilter; eventName: string; promoModal?: string }): void;
  onBannerPress(): void;
}

interface HelpItem {
  id: string;
  cardType: "card_help";
  eventName: string;
}
type RowItem = (Car & { cardType: "card_car"; eventName: string }) | HelpItem;

const rowOf = ({ filter: { event_name: eventName }, cars }: CarSelection): RowItem[] => [
  ...(cars.results ?? []).map((car) => ({ ...car, cardType: "card_car" as const, eventName })),
  { id: "card_help", cardType: "card_help", eventName },
];

const GAP = 8;
const Gap = () => <Separator width={GAP} />;
/** All cards are of one width, so nothing has to be measured. */
const getItemLayout = (_: unknown, index: number) => {
  const length = PHOTO_WIDTH + GAP;
  return { index, length, offset: index * length };
};

/** What the user has seen is told once for as long as the block stands. */
function useReports() {
  const [shown] = useState(() => new Set<string>());
  const [helped] = useState(() => new Set<string>());
  const reportSections = useCallback<OnUpdateViewableItems>(
    (sections) => {
      for (const { id, isInViewport } of sections) {
        if (!isInViewport || shown.has(id)) continue;
        shown.add(id);
        Analytics.customEvent(ANALYTICS_EVENT_TYPE.MAIN_CATEGORY_SHOWN, { type: id });
      }
    },
    [shown],
  );
  const [reportRow] = useState(() => ({ viewableItems }: { viewableItems: ViewToken<RowItem>[] }) => {
    const help = viewableItems.find(({ item }) => item.cardType === "card_help");
    if (!help || helped.has(help.item.eventName)) return;
    helped.add(help.item.eventName);
    Analytics.customEvent(ANALYTICS_EVENT_TYPE.RUVIDIZEZE_BLOCK_VIEW, { label: "from_main_category" });
  });
  return { reportSections, reportRow };
}

/** Rows of cars, one below the other. */
export function Compilations({ data, style, onCardPress, onFilterPress, onBannerPress }: CompilationsProps) {
  const styles = useStyles(createStyles);
  const { reportSections, reportRow } = useReports();
  const { trackElement } = useViewportListener({
    trackerId: SEARCH_SCREEN_SCROLL_TRACKER,
    onUpdateViewableItems: reportSections,
    visibilityThreshold: 0.5,
  });
  return (
    <View style={style}>
      {useFirstThenAll(data, 1).map((compilation) => {
        const { name, label, event_name: eventName, enable_open_all, filter, promo_modal } = compilation.filter;
        const openAll = () => onFilterPress({ filter, eventName, promoModal: promo_modal });
        return (
          <View
            key={name}
            ref={(view) => {
              if (view) trackElement({ ref: view, id: eventName });
            }}
            style={styles.section}
          >
            <CompilationHeader
              title={label.replace("\n", " ")}
              accessibilityLabel={`open_compilation_${eventName}`}
              onOpenAll={enable_open_all ? openAll : undefined}
            />
            <FlatList
              horizontal
              data={rowOf(compilation)}
              getItemLayout={getItemLayout}
              initialNumToRender={3}
              windowSize={4}
              ItemSeparatorComponent={Gap}
              onViewableItemsChanged={reportRow}
              contentContainerStyle={styles.row}
              renderItem={({ item }) =>
                item.cardType === "card_help" ? (
                  <CardHelp onButtonPress={onBannerPress} />
                ) : (
                  <CardAuto data={item} onPress={(uuid, car) => onCardPress(uuid, eventName, car)} />
                )
              }
            />
          </View>
        );
      })}
    </View>
  );
}

const createStyles = (({ simple: { indent } }) => ({
  section: { marginBottom: indent.xl },
  row: { paddingHorizontal: indent.l },
})) satisfies StyleFactory;
