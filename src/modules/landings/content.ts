import { Color } from "@/api";
import { id, list, type Of, or, record, text } from "@/library/Utils/shapes";
import { createSelector } from "@/store/selectors/createSelector";
import type { RootState } from "@/store/types";
import type { Brand } from "./brands";

const asText = or(text, "");

const Model = record(
  { name: asText, button: asText },
  {
    id,
    images: list(text),
    /** In roubles, or a text in place of it. */
    price: id,
    colors: list(Color),
    details: list(record({ name: text, value: asText })),
  },
);
export type Model = Of<typeof Model>;

/** Whatever the icon is, it turns the picture on. */
const Advantage = record({ title: asText, text: asText, icon: Boolean, image: asText }, { id });
export type Advantage = Of<typeof Advantage>;

/** What the content service says of a brand. A part that it leaves out isn't shown. */
const BrandLanding = record(
  {},
  {
    header: record({ image: asText, title: asText, button: asText }),
    advantages: list(Advantage),
    cars: record({ title: asText, list: or(list(Model), []) }),
    noModel: record({ text: asText, button: asText, image: asText }),
  },
);
export type BrandLanding = Of<typeof BrandLanding>;

export const slLanding = (key: Brand["key"]) =>
  createSelector(
    [({ dictionaries }: RootState) => dictionaries[key]],
    (found): BrandLanding => BrandLanding(found) ?? {},
  );
