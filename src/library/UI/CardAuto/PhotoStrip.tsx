import { Carousel, useSlide } from "../Carousel";
import { Photo } from "./Photo";
import type { CardAutoPhoto, CardPress } from "./types";

interface PhotoStripProps {
  photoList: readonly CardAutoPhoto[];
  indexImg: number;
  widthCard: number;
  heightPhotoCard: number;
  isDummy?: boolean;
  /** The first photo is there, and the others may be looked at. */
  isOpen: boolean;
  name?: string;
  btnProps: CardPress;
  setIsLoadFirstPhoto(): void;
  onPage(index: number): void;
}

/** The photos side by side. */
export function PhotoStrip(props: PhotoStripProps) {
  const { photoList, indexImg, widthCard, heightPhotoCard, isDummy, isOpen, name, btnProps } = props;
  const size = { widthCard, heightPhotoCard };
  const photos = isOpen ? photoList : photoList.slice(0, 1);
  const { scrollOffset } = useSlide({ itemsLength: photos.length, itemWidth: widthCard, onSlideChange: props.onPage });

  if (photoList.length === 0) return <Photo {...btnProps} {...size} isDummy={isDummy} aria-label={name} />;
  return (
    <Carousel
      items={photos}
      itemWidth={widthCard}
      itemHeight={heightPhotoCard}
      snapping="decelerateFast"
      animatedScrollOffset={scrollOffset}
      renderItem={({ item, index }) => (
        <Photo
          {...btnProps}
          {...size}
          item={item}
          isDummy={isDummy}
          focusable={index === indexImg}
          aria-label={photoList.length > 1 ? `${name ?? ""}, фото ${index + 1} из ${photoList.length}` : name}
          setIsLoadFirstPhoto={index === 0 ? props.setIsLoadFirstPhoto : undefined}
        />
      )}
    />
  );
}
