import type { Shape } from "@/library/Utils/shapes";
import type { RootState } from "../types";
import { createSelector } from "./createSelector";

/** The value of a constant that the server sets, read through a shape. A missing one reads as an empty record. */
export const slConstant = <T>(alias: string, shape: Shape<T>) =>
  createSelector([({ dictionaries }: RootState) => dictionaries.constantsSupport[alias]], (constant) =>
    shape(constant?.value ?? {}),
  );
