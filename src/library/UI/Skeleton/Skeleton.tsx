import type { ReactNode } from "react";
import { View } from "../View";
import { SkeletonText, SkeletonView } from "./boxes";
import { defaultSkeletonParams, SkeletonContext } from "./scope";

export interface SkeletonProps {
  enabled?: boolean | null;
  backgroundColor?: string | null;
  borderRadius?: number | null;
  /** Of the sweeping highlight. */
  waveColor?: string;
  children?: ReactNode;
}

function Scope({ enabled, backgroundColor, borderRadius, waveColor, children }: SkeletonProps) {
  const params = {
    enabled: enabled ?? defaultSkeletonParams.enabled,
    backgroundColor: backgroundColor ?? defaultSkeletonParams.backgroundColor,
    borderRadius: borderRadius ?? defaultSkeletonParams.borderRadius,
  };
  return (
    <SkeletonContext value={params}>
      <View wave={params.enabled} horizontal color={waveColor}>
        {children}
      </View>
    </SkeletonContext>
  );
}

/** Opens a loading scope: what stands in it asks `useSkeleton` whether to draw boxes in place of its content. */
export const Skeleton = Object.assign(Scope, { View: SkeletonView, Text: SkeletonText });
