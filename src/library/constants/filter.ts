/** What an entry of a filter's catalogue stands for. */
export const BrandFilterItemType = {
  Group: "group",
  Brand: "brand",
  Model: "model",
  Generation: "generation",
} as const;
export type BrandFilterItemType = (typeof BrandFilterItemType)[keyof typeof BrandFilterItemType];

/** Whether the cars of a catalogue entry are searched for or left out. */
export const BrandSelectionMode = { Include: "include", Exclude: "exclude" } as const;
export type BrandSelectionMode = (typeof BrandSelectionMode)[keyof typeof BrandSelectionMode];

export const RegionType = { Region: "region", City: "city" } as const;
export type RegionType = (typeof RegionType)[keyof typeof RegionType];

/** What was cleared in the search form, for its event. */
export const SearchFormClearType = {
  TotalSearch: "total_search",
  Region: "region",
  Mark: "mark",
  Model: "model",
  Modification: "modification",
  Year: "year",
  Transmission: "transmission",
  TransmissionDrive: "transmissionDrive",
  BodyType: "body_type",
  Engine: "engine",
  Color: "color",
} as const;
export type SearchFormClearType = (typeof SearchFormClearType)[keyof typeof SearchFormClearType];
