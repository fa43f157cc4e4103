export { AnimatedSearchBar } from "./AnimatedSearchBar";
export { StaticSearchBar } from "./StaticSearchBar";
export { useSearchBar } from "./useSearchBar";
