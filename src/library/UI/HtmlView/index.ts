export { HtmlView } from "./HtmlView";
export type { Attributes, HtmlStyles, HtmlViewProps } from "./types";
