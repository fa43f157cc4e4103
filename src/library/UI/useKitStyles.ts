import { useState } from "react";
import { StyleSheet } from "react-native";
import { type NamedStyles, type StyleFactory, Theme } from "@/library/theme";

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
 * The styles of a component that stands on screens in great numbers: all instances share one map as long as the theme
 * stays, and each keeps the map it was mounted with. The factory has to be a constant of its module.
 */
export function useKitStyles<M extends NamedStyles<M>>(factory: StyleFactory<M>): M {
  return useState(() => stylesOf(factory))[0];
}
