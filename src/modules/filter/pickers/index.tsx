/*
 * Provides five list screens that render nothing and a picker field that shows its title and
 * placeholder but passes no press handler.
 */
import { ListPickerItem } from "../components/ListPickerItem";
import type { FieldProps } from "../components/types";
import type { FilterRouteProps } from "../routes";

/**
 * The props are typed by route, so each screen still fits the parameters of its route.
 */
export const GeoScreen = (_props: FilterRouteProps<"Geo">) => null;
export const OptionScreen = (_props: FilterRouteProps<"Option">) => null;
export const BrandListScreen = (_props: FilterRouteProps<"BrandList">) => null;
export const ModelsScreen = (_props: FilterRouteProps<"ModelList">) => null;
export const GenerationsScreen = (_props: FilterRouteProps<"Generations">) => null;

/** The field of which many may be ticked. */
export const Picker = ({ field: { title, placeholder } }: FieldProps<"picker">) => (
  <ListPickerItem title={title} emptyListPlaceholder={placeholder} />
);
