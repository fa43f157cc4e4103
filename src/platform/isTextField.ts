/** Fields of phones keep their presses to themselves. */
export const isTextField = (_target: unknown): boolean => false;
