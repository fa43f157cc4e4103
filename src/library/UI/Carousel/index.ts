export { useSlide } from "./hooks/useSlide";
export { Carousel, type CarouselProps } from "./ui/Carousel";
