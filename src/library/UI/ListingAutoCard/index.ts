export { Gallery, type GalleryItem, GalleryItemType } from "./Gallery";
export {
  type Characteristic,
  CharacteristicItem,
  Characteristics,
  Content,
  FOOTER_HEIGHT,
  Footer,
  FooterActionButton,
  FooterText,
  ListingAutoCard,
  type ListingAutoCardProps,
  Price,
  Title,
} from "./ListingAutoCard";
export { Cover, CoverContent, FavoriteIcon, Label, LabelList, NotPublished, VideoTag } from "./marks";
