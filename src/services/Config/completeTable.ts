import { isObject } from "@/library/Utils/guards";

const isSound = (value: unknown, example: unknown): boolean =>
  typeof value === typeof example && value !== "" && !Number.isNaN(value);

/** A copy of the defaults with every given value that is of the same kind. */
export function completeTable<Table extends object>(defaults: Table, given: unknown): Table {
  const table = { ...defaults };
  if (!isObject(given)) return table;
  for (const [key, value] of Object.entries(defaults)) {
    if (isObject(value)) Reflect.set(table, key, completeTable(value, given[key]));
    else if (isSound(given[key], value)) Reflect.set(table, key, given[key]);
  }
  return table;
}
