/** The number that a value denotes; a text may be a product of numbers: "2*5*10" is 100. */
export const checkMultiplication = (value: unknown): number =>
  String(value)
    .split("*")
    .reduce((product, factor) => product * Number(factor), 1);
