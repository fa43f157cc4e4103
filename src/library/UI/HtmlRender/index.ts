export { HtmlRender, type HtmlRenderProps } from "./HtmlRender";
