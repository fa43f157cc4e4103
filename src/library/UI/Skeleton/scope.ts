/*
 * Shares the look of placeholders through a React context. Where no provider stands above,
 * `useSkeleton` returns the defaults, in which placeholders are off.
 */
import { createContext, useContext } from "react";
import { colors } from "@/library/theme";

export interface SkeletonParams {
  backgroundColor: string;
  borderRadius: number;
  /** Placeholders are wanted in place of the content. */
  enabled: boolean;
}

export const defaultSkeletonParams: SkeletonParams = {
  backgroundColor: colors.GRAY_LIGHT,
  borderRadius: 4,
  enabled: false,
};

export const SkeletonContext = createContext(defaultSkeletonParams);

export const useSkeleton = (): SkeletonParams => useContext(SkeletonContext);
