import type { Ref } from "react";
import type { FlatList as PlainFlatList } from "react-native";
import { type StyleFactory, useStyles } from "@/library/theme";
import { FlatList } from "@/library/UI/FlatList";
import { ScrollShadow } from "@/library/UI/ScrollShadow";
import { View } from "@/library/UI/View";
import type { ShelfTab } from "../../selectors";
import { Tab } from "./Tab";
import { type Span, TabIndicator } from "./TabIndicator";

interface TabsProps {
  reference: Ref<PlainFlatList<ShelfTab>>;
  tabs: ShelfTab[];
  /** Below the tab with this alias. */
  indicator: Span & { alias?: string };
  onTabPress(alias: string, startIndex: number): void;
  onTabWidth(alias: string, width: number): void;
}

const PLACEHOLDERS: ShelfTab[] = ["1", "2", "3", "4"].map((id) => ({
  id,
  isDummy: true,
  alias: "",
  title: "",
  startIndex: 0,
}));
/** Every tab is drawn at once: only what was measured can be scrolled to. */
const ALL = 100;

export function Tabs({ reference, tabs, indicator: { alias: selected, ...span }, onTabPress, onTabWidth }: TabsProps) {
  const styles = useStyles(createStyles);
  const isDummy = tabs.length === 0;
  return (
    <View>
      <FlatList
        horizontal
        role="radiogroup"
        extraData={selected}
        reference={reference}
        data={isDummy ? PLACEHOLDERS : tabs}
        scrollEnabled={!isDummy}
        initialNumToRender={ALL}
        maxToRenderPerBatch={ALL}
        windowSize={ALL}
        removeClippedSubviews={false}
        contentContainerStyle={styles.content}
        ListHeaderComponent={<TabIndicator isDummyView={isDummy} {...span} />}
        ListHeaderComponentStyle={styles.above}
        onScrollToIndexFailed={() => undefined}
        renderItem={({ item: { id: _id, ...tab } }) => (
          <Tab {...tab} isSelected={tab.alias === selected} onPress={onTabPress} onWidth={onTabWidth} />
        )}
      />
      <ScrollShadow horizontal size={20} style={styles.shadow} />
    </View>
  );
}

const createStyles = (({ simple: { indent } }) => ({
  content: { paddingLeft: indent.l, paddingRight: 24 },
  above: { zIndex: 1, pointerEvents: "none" },
  shadow: { zIndex: 0 },
})) satisfies StyleFactory;
