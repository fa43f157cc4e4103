import { useCallback, useState } from "react";
import type { ViewToken } from "react-native";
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
import { useFirstScreen } from "./useFirstScreen";

interface CompilationProps {
  data: CarSelection;
  /** The photo of the first car has come, or could not be loaded. */
  onFirstPhoto?(): void;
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

/** What the user has seen is told once for as long as the row stands. */
function useReports() {
  const [told] = useState(() => new Set<string>());
  const [isSeen, setSeen] = useState(false);
  const reportRow = useCallback<OnUpdateViewableItems>(
    (rows) => {
      for (const { id, isInViewport } of rows) {
        if (!isInViewport || told.has(id)) continue;
        told.add(id);
        setSeen(true);
        Analytics.customEvent(ANALYTICS_EVENT_TYPE.MAIN_CATEGORY_SHOWN, { type: id });
      }
    },
    [told],
  );
  const [reportCards] = useState(() => ({ viewableItems }: { viewableItems: ViewToken<RowItem>[] }) => {
    if (told.has("card_help") || !viewableItems.some(({ item }) => item.cardType === "card_help")) return;
    told.add("card_help");
    Analytics.customEvent(ANALYTICS_EVENT_TYPE.RUVIDIZEZE_BLOCK_VIEW, { label: "from_main_category" });
  });
  return { isSeen, reportRow, reportCards };
}

/** So many cards are in sight. The others come once the first screen stands, in the rows below it when they are seen. */
const IN_SIGHT = 2;

/** A row of cars of one kind. */
export function Compilation({ data, onFirstPhoto, onCardPress, onFilterPress, onBannerPress }: CompilationProps) {
  const styles = useStyles(createStyles);
  const { isSeen, reportRow, reportCards } = useReports();
  const hasAll = useFirstScreen() && (isSeen || onFirstPhoto !== undefined);
  const { trackElement } = useViewportListener({
    trackerId: SEARCH_SCREEN_SCROLL_TRACKER,
    onUpdateViewableItems: reportRow,
    visibilityThreshold: 0.5,
  });
  const { label, event_name: eventName, enable_open_all, filter = {}, promo_modal } = data.filter;
  const openAll = () => onFilterPress({ filter, eventName, promoModal: promo_modal });
  const cards = rowOf(data);
  return (
    <View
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
        data={hasAll ? cards : cards.slice(0, IN_SIGHT)}
        getItemLayout={getItemLayout}
        initialNumToRender={3}
        windowSize={4}
        ItemSeparatorComponent={Gap}
        onViewableItemsChanged={reportCards}
        contentContainerStyle={styles.row}
        renderItem={({ item, index }) =>
          item.cardType === "card_help" ? (
            <CardHelp onButtonPress={onBannerPress} />
          ) : (
            <CardAuto
              data={item}
              onPhoto={index === 0 ? onFirstPhoto : undefined}
              onPress={(uuid, car) => onCardPress(uuid, eventName, car)}
            />
          )
        }
      />
    </View>
  );
}

const createStyles = (({ simple: { indent } }) => ({
  section: { marginBottom: indent.xl },
  row: { paddingHorizontal: indent.l },
})) satisfies StyleFactory;
