import { useLayoutEffect, useRef } from "react";
import { StyleSheet, type TextInput } from "react-native";

export function useGrowth(text: string) {
  const reference = useRef<TextInput>(null);
  // Safari before 26.2 and Firefox before 152 don't know the style below.
  // biome-ignore lint/correctness/useExhaustiveDependencies: the field's height follows its text
  useLayoutEffect(() => {
    const field: unknown = reference.current;
    if (!(field instanceof HTMLElement) || globalThis.CSS?.supports("field-sizing", "content")) return;
    field.style.height = "0";
    field.style.height = `${field.scrollHeight}px`;
  }, [text]);
  return { reference, style: styles.growing };
}

const css: Record<"growing", object> = { growing: { fieldSizing: "content" } };
const styles = StyleSheet.create(css);
