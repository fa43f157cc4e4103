import type { ComponentProps } from "react";
import type { ScreenIdentity } from "@/platform/navigator/types";

/**
 * The screens that are given something when they open. Declare yours below its component:
 *
 *     declare module "@/feature/screens" {
 *       interface Screens { compare: typeof CompareScreen }
 *     }
 */
// biome-ignore lint/suspicious/noEmptyInterface: filled by the features
export interface Screens {}

/** What a screen is given: what its component takes, but for what `bind` and `BindComponent` bring. */
export type Given<Name> = Name extends keyof Screens
  ? Omit<ComponentProps<Screens[Name]>, keyof ScreenIdentity>
  : Record<never, never>;
