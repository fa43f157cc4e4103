import { type DependencyList, useMemo, useState } from "react";
import { StyleSheet } from "react-native";
import type { ColorMap } from "./colorSets";
import { type NamedStyles, type StyleFactory, Theme } from "./Theme";

type Made = Pick<typeof Theme, "theme" | "params"> & { styles: object };
const made = new WeakMap<object, Made>();

function stylesOf<M extends NamedStyles<M>>(factory: StyleFactory<M>): M {
  const { theme, params } = Theme;
  // What is kept under a factory was made by it, so it has its type.
  const last = made.get(factory);
  if (last?.theme === theme && last.params === params) return last.styles as M;
  const styles = StyleSheet.create(Theme.creator(factory));
  made.set(factory, { theme, params, styles });
  return styles;
}

/**
 * The styles of a component. All that use one factory share one map for as long as the theme stays, and each keeps the
 * map that it was mounted with. A factory that is created in every render needs its dependencies listed.
 */
export function useStyles<M extends NamedStyles<M>>(factory: StyleFactory<M>, deps: DependencyList = []): M {
  "use no memo";
  // biome-ignore lint/correctness/useExhaustiveDependencies: a component keeps the styles that it was mounted with
  return useMemo(() => stylesOf(factory), deps);
}

/** The colours as they were when the component was mounted. */
export function useThemeColors(): ColorMap {
  return useState(() => Theme.getColors())[0];
}
