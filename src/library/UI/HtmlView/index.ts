export { type Attributes, type HtmlStyles, HtmlView, type HtmlViewProps } from "./HtmlView";
