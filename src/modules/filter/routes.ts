import type { BrandSelectionMode } from "@/library/constants/filter";
import type { InnerStackOf, RouteProps } from "@/library/screens";
import type { GenerationItem, ModelItem, ModelNode } from "./selectors/catalogue";
import type { PickerValue, RegionValue } from "./types";

/** The lists that the form opens, with their parameters. They hand a choice back by these callbacks only. */
export interface FilterStackRoutes {
  Geo: {
    currentValue?: RegionValue;
    /** The id of an entry of `geoRadiusList`. */
    radiusId?: number;
    onChange(region: RegionValue, radiusId?: number): void;
  };
  Option: {
    currentValue?: PickerValue;
    onChange(value: PickerValue): void;
  };
  BrandList: {
    onBrandPress(brandId: string, mode: BrandSelectionMode): void;
    onDomesticPress(): void;
    onNotDomesticPress(): void;
    handleBack(): void;
  };
  ModelList: {
    items: readonly ModelItem[];
    popularModelIds: readonly (number | string)[];
    selectedItems: readonly ModelItem[];
    selectionMode: BrandSelectionMode;
    /** Closes the list, too. */
    handleSubmit(models: readonly ModelItem[]): void;
    handleBack(): void;
  };
  Generations: {
    items: readonly ModelNode[];
    selectedItems: readonly GenerationItem[];
    selectionMode: BrandSelectionMode;
    handleSubmit(generations: readonly GenerationItem[]): void;
    handleBack(): void;
  };
}

export type FilterStack = InnerStackOf<FilterStackRoutes>;
/** The props of a list: its parameters and the stack that it lies in. */
export type FilterRouteProps<Name extends keyof FilterStackRoutes> = RouteProps<FilterStackRoutes, Name>;
