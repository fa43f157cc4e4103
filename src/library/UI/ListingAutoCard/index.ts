export { ListingAutoCard, type ListingAutoCardProps } from "./ui/Card/ListingAutoCard";
export { FavoriteIcon } from "./ui/FavoriteIcon";
export { NotPublished } from "./ui/NotPublished";
export { VideoTag } from "./ui/VideoTag";
