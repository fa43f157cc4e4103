import { useEffect, useRef, useState } from "react";
import { ScrollView } from "react-native";
import { pullByMouse } from "@/platform/pullByMouse";
import type { ScrollEvent } from "../useScrollRules";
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

const THROTTLE_MS = 64;

/** The photos side by side. One comes when the one before it is on show, and none leaves, so the strip never jumps. */
export function PhotoStrip(props: PhotoStripProps) {
  const { photoList, indexImg, widthCard, heightPhotoCard, isDummy, isOpen, name, btnProps } = props;
  const row = useRef<ScrollView>(null);
  const [reached, setReached] = useState(0);
  if (indexImg > reached) setReached(indexImg);
  const size = { widthCard, heightPhotoCard };
  const canScroll = isOpen && photoList.length > 1;
  useEffect(() => (canScroll ? pullByMouse(row.current) : undefined), [canScroll]);

  if (photoList.length === 0) return <Photo {...btnProps} {...size} isDummy={isDummy} aria-label={name} />;
  return (
    <ScrollView
      ref={row}
      horizontal
      pagingEnabled
      decelerationRate="fast"
      showsHorizontalScrollIndicator={false}
      scrollEventThrottle={THROTTLE_MS}
      style={{ width: widthCard }}
      contentContainerStyle={{ width: canScroll ? widthCard * photoList.length : widthCard }}
      onScroll={({ nativeEvent: { contentOffset } }: ScrollEvent) =>
        props.onPage(Math.floor((contentOffset.x + widthCard * 0.5) / widthCard))
      }
    >
      {photoList.slice(0, canScroll ? reached + 2 : 1).map((item, index) => (
        <Photo
          key={item.id}
          {...btnProps}
          {...size}
          item={item}
          isDummy={isDummy}
          focusable={index === indexImg}
          aria-label={photoList.length > 1 ? `${name ?? ""}, фото ${index + 1} из ${photoList.length}` : name}
          setIsLoadFirstPhoto={index === 0 ? props.setIsLoadFirstPhoto : undefined}
        />
      ))}
    </ScrollView>
  );
}
