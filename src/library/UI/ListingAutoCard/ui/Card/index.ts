export { AutoCard } from "./AutoCard";
export { type Characteristic, CharacteristicItem, Characteristics } from "./Characteristics";
export { Content } from "./Content";
export { Cover, CoverContent } from "./Cover";
export { FOOTER_HEIGHT, Footer, FooterActionButton, FooterText } from "./Footer";
export { Gallery, type GalleryItem, GalleryItemType } from "./Gallery";
export { Label, LabelList } from "./Label";
export { Price, Title } from "./texts";
