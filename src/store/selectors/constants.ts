import { objectLen } from "@/library/Utils/objects";
import { fields, type Shape } from "@/library/Utils/shapes";
import type { RootState } from "../types";
import { createSelector } from "./createSelector";

/** The value of a constant that the server sets, read through a shape. A missing one reads as an empty record. */
export const slConstant = <T>(alias: string, shape: Shape<T>) =>
  createSelector([({ dictionaries }: RootState) => dictionaries.constantsSupport[alias]], (constant) =>
    shape(constant?.value ?? {}),
  );

/** The same for what is only there when the server describes it: a missing or empty constant gives undefined. */
export const slDescribed = <T>(alias: string, shape: Shape<T>) =>
  slConstant(alias, (value) => (objectLen(fields(value)) > 0 ? shape(value) : undefined));
