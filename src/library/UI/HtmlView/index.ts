export { type Attributes, type HtmlStyles, HtmlView } from "./HtmlView";
