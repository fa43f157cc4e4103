import { useState } from "react";
import { useWindowDimensions } from "react-native";
import { ANALYTICS_EVENT_TYPE } from "@/library/constants/analytics";
import { type StyleFactory, useStyles } from "@/library/theme";
import { FlatList } from "@/library/UI/FlatList";
import { ScrolledRadioButton } from "@/library/UI/ScrolledRadioButton";
import { ScrollShadow } from "@/library/UI/ScrollShadow";
import { SelectImageItem } from "@/library/UI/SelectImageItem";
import { View } from "@/library/UI/View";
import { Analytics } from "@/services/Analytics";
import type { FilterRouteProps } from "../routes";
import { byTitle, type GenerationItem } from "../selectors/catalogue";
import { toChosen, withToggled } from "./chosen";
import { FilterBottomPanel, FilterListHeader, ListPage } from "./chrome";

/** Those that tell no year come first. */
const newestFirst = ({ startYear: first }: GenerationItem, { startYear: second }: GenerationItem) =>
  (second || Number.MAX_SAFE_INTEGER) - (first || Number.MAX_SAFE_INTEGER);

/** Height of a picture by the width of the window. */
const PICTURE = 216 / 343;

/** Narrows models to some of their generations. Each model has a tab; what was ticked under the others stays. */
export function GenerationsScreen({ items, selectedItems, handleSubmit, handleBack }: FilterRouteProps<"Generations">) {
  const styles = useStyles(createStyles);
  const { width } = useWindowDimensions();
  const [chosen, setChosen] = useState(() => toChosen(selectedItems));
  const models = [...items].sort(byTitle);
  const [shownId, show] = useState(models[0]?.id);
  const generations = [...(models.find(({ id }) => id === shownId)?.children ?? [])].sort(newestFirst);
  const hasPictures = generations.every(({ image }) => image);

  const toggle = (generation: GenerationItem) => {
    Analytics.customEvent(ANALYTICS_EVENT_TYPE.SEARCH_MODIFICATION, { type: generation });
    setChosen((before) => withToggled(before, generation));
  };
  const clear = () => setChosen(toChosen([...chosen.values()].filter(({ model_id }) => model_id !== shownId)));
  return (
    <ListPage>
      <FilterListHeader title="Поколение" handleBack={handleBack} onClear={clear} />
      {models.length > 1 ? (
        <>
          <ScrolledRadioButton
            items={models.map(({ id, title }) => ({ id, text: title }))}
            selectedId={shownId}
            onSelect={show}
            listContainerStyle={styles.tabs}
          />
          <View style={styles.divider} />
        </>
      ) : null}
      <View style={styles.list}>
        <FlatList
          key={shownId}
          data={generations}
          extraData={chosen}
          contentContainerStyle={hasPictures && styles.cards}
          renderItem={({ item }) => (
            <SelectImageItem
              title={item.fullTitle}
              value={chosen.has(item.id)}
              image={hasPictures && item.image ? { uri: item.image } : undefined}
              imageStyle={[styles.picture, { height: width * PICTURE }]}
              containerStyle={hasPictures && styles.card}
              onAction={() => toggle(item)}
            />
          )}
        />
        <ScrollShadow />
      </View>
      <FilterBottomPanel
        submitLabel="Выбрать"
        onSubmit={() => {
          handleSubmit([...chosen.values()]);
          handleBack();
        }}
      />
    </ListPage>
  );
}

const createStyles = (({ color, simple: { borderRadius, indent } }) => ({
  tabs: { paddingHorizontal: indent.l, paddingVertical: indent.m },
  divider: { height: 0.5, backgroundColor: color.GRAY_BORDER },
  list: { flex: 1 },
  cards: { gap: indent.l, padding: indent.l },
  card: { borderRadius: borderRadius.m, backgroundColor: color.BACKGROUND_CONTRAST, boxShadow: "0 2px 12px #0000001f" },
  picture: { width: "100%", borderTopLeftRadius: borderRadius.m, borderTopRightRadius: borderRadius.m },
})) satisfies StyleFactory;
