import { defaultGeoRadius } from "@/library/constants/cars";
import { RegionType } from "@/library/constants/filter";
import type { RegionValue } from "../types";

/** The radius that suits the chosen places: it is drawn around a single city only. */
export function radiusFor({ regionList = {} }: RegionValue = {}, radius?: number): number | undefined {
  const [place, ...others] = Object.values(regionList);
  return place?.type === RegionType.City && others.length === 0 ? (radius ?? defaultGeoRadius.id) : undefined;
}
