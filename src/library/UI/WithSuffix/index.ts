export { WithSuffix, type WithSuffixProps } from "./WithSuffix";
