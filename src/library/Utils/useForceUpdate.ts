import { useReducer } from "react";

/** One function for the life of the component, that draws it again. */
export function useForceUpdate(): () => void {
  const [, update] = useReducer((count: number) => count + 1, 0);
  return update;
}
