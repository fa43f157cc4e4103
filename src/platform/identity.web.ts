export const identity = undefined;
