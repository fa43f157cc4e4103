import { type DependencyList, useMemo, useState } from "react";
import type { ColorMap } from "./colorSets";
import { type NamedStyles, type StyleFactory, Theme } from "./Theme";

/** The factory's styles, made once per mounted component, and again only when a dependency changes. */
export function useStyles<M extends NamedStyles<M>>(factory: StyleFactory<M>, deps: DependencyList = []): M {
  "use no memo";
  // biome-ignore lint/correctness/useExhaustiveDependencies: an inline factory is new in every render, its styles are not
  return useMemo(() => Theme.creator(factory), deps);
}

/** The colours as they were when the component was mounted. */
export function useThemeColors(): ColorMap {
  return useState(() => Theme.getColors())[0];
}
