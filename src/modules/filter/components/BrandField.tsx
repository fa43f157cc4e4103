import { useState } from "react";
import { LayoutAnimation } from "react-native";
import { useSelector } from "react-redux";
import type { BrandSelectionMode } from "@/library/constants/filter";
import { Section } from "@/library/screens";
import { type StyleFactory, useStyles, useThemeColors } from "@/library/theme";
import { ActivityIndicator } from "@/library/UI/ActivityIndicator";
import { View } from "@/library/UI/View";
import { generateBrandBlockId } from "@/library/Utils/catalogue";
import { isEmpty } from "@/library/Utils/objects";
import type { RootState } from "@/store/types";
import { useActions } from "@/store/useActions";
import {
  type BrandBlock,
  type BrandBlocks,
  blockIdOf,
  getBrandBlocks,
  isIncluded,
  putBlock,
  transformBrandsToSearcherList,
} from "../brandBlocks";
import {
  slBrandHierarchy,
  slFilterBrands,
  slFilterGenerations,
  slFilterModels,
  slFilterPopularModelsByBrand,
} from "../selectors/catalogue";
import { type BrandFieldValue, FILTER_LOAD_DICTIONARIE_BRANDS } from "../types";
import { AddBrand, BrandBlockList, DomesticBlock } from "./brands";
import { useFilterForm } from "./FilterForm";
import { FilterOptionBlock } from "./FilterOptionBlock";
import type { FieldProps } from "./types";

const animate = () => LayoutAnimation.configureNext(LayoutAnimation.Presets.easeInEaseOut);

const slIsLoading = ({ loaded }: RootState) => Boolean(loaded[FILTER_LOAD_DICTIONARIE_BRANDS]);

/** The brands to search for and those to leave out. */
export function BrandField({ field: { title }, value, onChange }: FieldProps<"brand">) {
  const styles = useStyles(createStyles);
  const { stack } = useFilterForm();
  const { filter } = useActions();
  const { GRAY } = useThemeColors();
  const brands = useSelector(slFilterBrands);
  const models = useSelector(slFilterModels);
  const generations = useSelector(slFilterGenerations);
  const { brandMap } = useSelector(slBrandHierarchy);
  const popularModels = useSelector(slFilterPopularModelsByBrand);
  const isLoading = useSelector(slIsLoading);
  const [hasAsked, setAsked] = useState(isLoading);
  if (isLoading && !hasAsked) setAsked(true);
  const { other } = value ?? {};
  const blocks = getBrandBlocks(brands, models, generations, value);

  const write = (next: BrandBlocks) => onChange({ ...transformBrandsToSearcherList(next), other });
  const put = (block: BrandBlock) => {
    if (!blocks[blockIdOf(block)]) animate();
    // Who names a brand no longer looks for all brands of the country, or for all of the others.
    const rest = isIncluded(block) ? undefined : other;
    onChange({ ...transformBrandsToSearcherList(putBlock(blocks, block)), other: rest });
  };
  const remove = (id: string) => {
    animate();
    write(Object.fromEntries(Object.entries(blocks).filter(([key]) => key !== id)));
  };
  /** Takes the place of the brands that were named. Those that were left out stay so. */
  const chooseAll = (next: BrandFieldValue["other"]) => {
    const excluded = Object.entries(blocks).filter(([, block]) => !isIncluded(block));
    onChange({ ...transformBrandsToSearcherList(Object.fromEntries(excluded)), other: next });
  };

  const openModels = (brandId: string, selectionMode: BrandSelectionMode) => {
    const block = blocks[generateBrandBlockId(brandId, selectionMode)];
    const brand = brands[brandId];
    if (!brand) return;
    stack.push("ModelList", {
      items: (brandMap[brandId]?.children ?? []).map(({ id }) => models[id]),
      popularModelIds: popularModels?.[brandId] ?? [],
      selectedItems: block?.models ?? [],
      selectionMode,
      handleSubmit(chosen) {
        const chosenIds = new Set(chosen.map(({ id }) => id));
        const kept = (block?.generations ?? []).filter(({ model_id }) => chosenIds.has(model_id));
        put({ brand, models: chosen, generations: kept, mode: selectionMode });
        stack.popToTop();
      },
      handleBack: stack.pop,
    });
  };
  const openGenerations = (block: BrandBlock) => {
    const nodes = brandMap[block.brand.id]?.children ?? [];
    const narrowed = block.models.flatMap(({ id }) => nodes.find((node) => node.id === id) ?? []);
    stack.push("Generations", {
      items: block.models.length > 0 ? narrowed : nodes,
      selectedItems: block.generations,
      selectionMode: block.mode,
      handleSubmit: (chosen) => put({ ...block, generations: chosen }),
      handleBack: stack.pop,
    });
  };
  const openBrands = () =>
    stack.push("BrandList", {
      onBrandPress: openModels,
      onDomesticPress: () => chooseAll({ domestic: true }),
      onNotDomesticPress: () => chooseAll({ notDomestic: true }),
      handleBack: stack.popToTop,
    });

  if (isEmpty(brands)) {
    return (
      <FilterOptionBlock title={title}>
        <Section hasFailed={hasAsked && !isLoading} onRetry={() => void filter.onLoadBrand()}>
          <View style={styles.waiting}>
            <ActivityIndicator color={GRAY} />
          </View>
        </Section>
      </FilterOptionBlock>
    );
  }
  return (
    <FilterOptionBlock title={title}>
      <BrandBlockList
        blocks={Object.values(blocks)}
        onBrandPress={({ brand, mode }) => openModels(brand.id, mode)}
        onGenerationPress={openGenerations}
        onDelete={(block) => remove(blockIdOf(block))}
        onDeleteGenerations={(block) => put({ ...block, generations: [] })}
      />
      {other ? (
        <DomesticBlock
          text={other.domestic ? "Все отечественные" : "Все иномарки"}
          onAction={openBrands}
          onClear={() => onChange({ ...value, other: undefined })}
        />
      ) : null}
      <AddBrand title={title} text={other || !isEmpty(blocks) ? "Добавить ещё" : "Выбрать"} onAction={openBrands} />
    </FilterOptionBlock>
  );
}

// As high as the button that takes its place.
const createStyles = (({ simple: { itemHeight } }) => ({
  waiting: { height: itemHeight.m, justifyContent: "center" },
})) satisfies StyleFactory;
