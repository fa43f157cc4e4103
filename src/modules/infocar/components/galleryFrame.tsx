import { useSelector } from "react-redux";
import { GalleryHeader } from "@/library/UI/GalleryHeader";
import type { GalleryRequest } from "@/modules/gallery/types";
import { slAutoInfo } from "@/store/selectors/cars/openCar";
import { isSameCar } from "../shown";
import { Footer } from "./Footer";

/** What the card's photos have above and below them when they fill the screen. */
export const renderHeader: GalleryRequest["renderHeader"] = (gallery) => <GalleryHeader {...gallery} />;

type GalleryFooter = NonNullable<GalleryRequest["renderFooter"]>;

/** Another car may be opened over the photos. Below them stands only their own one. */
export const footerOf =
  (uuid: string): GalleryFooter =>
  (gallery) => <FooterOf uuid={uuid} {...gallery} />;

function FooterOf({ uuid, ...gallery }: Parameters<GalleryFooter>[0] & { uuid: string }) {
  const car = useSelector(slAutoInfo);
  return isSameCar(car.uuid, uuid) ? <Footer {...gallery} /> : null;
}
