export { HyperLink, type HyperLinkProps } from "./HyperLink";
