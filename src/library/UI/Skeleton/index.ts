export { Skeleton, type SkeletonProps } from "./Skeleton";
export { defaultSkeletonParams, SkeletonContext, type SkeletonParams, useSkeleton } from "./scope";
