/*
 * Picks the drawing for a loading indicator: a kind first, then the horizontal bars, then the
 * platform's spinner. The kinds get a finished look with a numeric size, while the spinner gets
 * the caller's props as they are.
 */
import {
  type ColorValue,
  ActivityIndicator as Spinner,
  type ActivityIndicatorProps as SpinnerProps,
} from "react-native";
import { HorizontalIndicator } from "./HorizontalIndicator";
import { Beads, KINDS, type Kind, Material, Pacman } from "./kinds";

export interface ActivityIndicatorProps extends SpinnerProps, Partial<Record<Kind, boolean>> {
  /** Two bars that sweep over the width of the screen. */
  horizontal?: boolean;
  color?: ColorValue;
  /** `material`: thickness of the ring. */
  trackWidth?: number;
}

const SIZES = { small: 20, large: 36 };

/** The platform's spinner, unless a kind is asked for. */
export function ActivityIndicator({
  ball,
  dot,
  bar,
  material,
  pacman,
  pulse,
  skype,
  horizontal,
  trackWidth = 3,
  ...rest
}: ActivityIndicatorProps) {
  // KINDS is searched in its own order, so `bar` wins over `pulse` however the props are written.
  const asked = { ball, dot, bar, material, pacman, pulse, skype };
  const kind = KINDS.find((name) => asked[name]);
  const { size = 40, color = "gray", style } = rest;
  if (kind) {
    // The kinds multiply the size, so a name has to become a number: "small" gives 20, and no size
    // at all 40.
    const look = { size: typeof size === "string" ? SIZES[size] : size, color, style };
    if (kind === "material") return <Material {...look} trackWidth={trackWidth} />;
    return kind === "pacman" ? <Pacman {...look} /> : <Beads {...look} kind={kind} />;
  }
  // Without an explicit `animating` no bars are drawn.
  if (horizontal) return rest.animating ? <HorizontalIndicator color={rest.color} style={style} /> : null;
  return <Spinner {...rest} />;
}
