import { useReducer } from "react";
import { Image } from "react-native";
import { device } from "@/platform/device";
import type { ViewPlace, ViewRect } from "@/platform/types";
import { ui } from "@/platform/ui";

/** The window as it was at the start. */
export const { width: DEVICE_WIDTH, height: DEVICE_HEIGHT } = device.window();

export const measureView = (
  view: unknown,
  answer: (size: Pick<ViewRect, "x" | "y" | "width" | "height">) => void,
): void => ui.measure(view, ({ x, y, width, height }) => answer({ x, y, width, height }));

/** Where a view lies in another one. Rejects without a value when it can't be measured. */
export const measureLayoutSync = (ancestor: unknown, view: unknown): Promise<ViewPlace> => ui.measureIn(ancestor, view);

/** Runs several changes of the shared state as one change of the screen. */
export const batchRender = (update: () => void): void => ui.batch(update);

/** A stable function that renders the component again. */
export function useForceUpdate(): () => void {
  const [, update] = useReducer((count: number) => count + 1, 0);
  return update;
}

/** The size of the picture at an address; null when it can't be read. */
export const getImageSizeByUri = (
  uri: string,
): Promise<{ width: number; height: number; aspectRatio: number } | null> =>
  new Promise((resolve) => {
    const answer = (width: number, height: number) => resolve({ width, height, aspectRatio: width / height });
    Image.getSize(uri, answer, () => resolve(null));
  });
