export { FadeImage, type FadeImageProps } from "./FadeImage";
