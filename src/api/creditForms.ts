import { flag, list, number, type Of, record, type Shape, text } from "@/library/Utils/shapes";
import { CreditFormBlockBlockType, CreditFormBlockButtonHandleType, CreditFormBlockState } from "./enums";
import { Color } from "./records";

type NameOf<List> = Extract<keyof List, string>;

const isNameOf = <List extends object>(list: List, value: unknown): value is NameOf<List> =>
  typeof value === "string" && Object.hasOwn(list, value);

/** Here the server writes the members of its lists by their names. */
const nameOf =
  <List extends object>(list: List): Shape<NameOf<List>> =>
  (value) =>
    isNameOf(list, value) ? value : undefined;

const about = { state: nameOf(CreditFormBlockState), logicType: text };
const look = { alignment: text, text, textColor: Color, icon: text, background: Color };
const Tip = record({}, { text, link: text });

const Product = record(
  {},
  {
    productCode: text,
    state: nameOf(CreditFormBlockState),
    title: text,
    value: flag,
    monthPayment: text,
    profit: text,
    tooltip: Tip,
  },
);
const Label = record({}, { code: text, title: text, icon: text, backgroundColor: Color, tooltip: Tip });

/** A piece of a form: its fields lie under the name of its type. */
const CreditFormBlock = record(
  { blockType: nameOf(CreditFormBlockBlockType) },
  {
    slider: record(
      {},
      { ...about, title: text, declination: text, step: number, value: number, minValue: number, maxValue: number },
    ),
    switch: record({}, { ...about, additionalProducts: record({}, { items: list(Product) }) }),
    button: record(
      {},
      { ...about, title: text, hint: text, message: text, handleType: nameOf(CreditFormBlockButtonHandleType) },
    ),
    labels: record({}, { ...about, labels: list(Label) }),
    hint: record({}, { ...about, ...look }),
    info: record({}, { ...about, ...look, title: text }),
    infoDynamic: record(
      {},
      {
        ...about,
        title: text,
        text,
        textColor: Color,
        crossoutText: text,
        styleTypeApp: text,
        alignment: text,
        tooltip: Tip,
      },
    ),
  },
);
export type CreditFormBlock = Of<typeof CreditFormBlock>;

/** An offer of a loan, with what can be chosen in it and the figures for that choice. */
export const CreditOfferForm = record(
  {},
  {
    id: number,
    title: text,
    offerCode: text,
    isDefaultOpenedGroup: flag,
    backwardCompatibilityVersionApp: text,
    blocks: list(CreditFormBlock),
  },
);
export type CreditOfferForm = Of<typeof CreditOfferForm>;
