import { type StyleFactory, Theme } from "@/library/theme";
import type { HtmlStyles } from "./types";

/** Dropped with all that they hold; of other unknown tags the content stays. */
export const HIDDEN = new Set([
  "script",
  "style",
  "head",
  "title",
  "iframe",
  "object",
  "embed",
  "template",
  "noscript",
]);

export const INLINE = new Set(
  "a abbr b br cite code del em font i ins mark q s small span strike strong sub sup u".split(" "),
);

const looks = (({ simple: { fontWeight, fontSize, margin } }) => {
  const bold = { fontWeight: fontWeight.bold };
  const heading = (size: number) => ({ ...bold, fontSize: size, marginVertical: margin.mini });
  const underlined = { textDecorationLine: "underline" } as const;
  const struck = { textDecorationLine: "line-through" } as const;
  return {
    b: bold,
    strong: bold,
    th: bold,
    i: { fontStyle: "italic" },
    em: { fontStyle: "italic" },
    u: underlined,
    ins: underlined,
    a: underlined,
    s: struck,
    del: struck,
    strike: struck,
    small: { fontSize: fontSize.medium },
    p: { marginVertical: margin.mini },
    ul: { marginVertical: margin.mini },
    ol: { marginVertical: margin.mini },
    h1: heading(fontSize.xxl),
    h2: heading(fontSize.xl),
    h3: heading(fontSize.l),
    h4: heading(fontSize.m),
    h5: heading(fontSize.s),
    h6: heading(fontSize.xs),
  };
}) satisfies StyleFactory;

export const tagLooks = (): HtmlStyles => Theme.creator(looks);
