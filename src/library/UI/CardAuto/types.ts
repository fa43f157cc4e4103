import type { ReactNode } from "react";
import type { ImageSource } from "../Image";

export interface CardAutoLabel {
  id?: string;
  icon?: ImageSource;
  title?: string;
  textColor?: string;
  color?: string;
}

export interface CardAutoPhoto {
  id: string;
  source?: { uri?: string; isDummy?: boolean };
  /** There is no photo: a drawn car stands in for it. */
  isDummy?: boolean;
}

export interface CardAutoProps {
  idCar?: string;
  name?: string;
  photoList?: readonly CardAutoPhoto[];
  /** Texts as they are shown, without the currency. */
  price?: string;
  creditPrice?: string;
  mileage?: string;
  engine?: string;
  city?: string;
  /** Tags on the photo. */
  label?: CardAutoLabel | null;
  commentReview?: CardAutoLabel | null;
  /** Tags under the characteristics. */
  bages?: readonly CardAutoLabel[];
  accessibilityLabel?: string;
  /** Drawn in the photo's top right corner. */
  renderSpecialComponent?(): ReactNode;
  renderBottomLeftCornerComponent?(): ReactNode;
  onAction?(idCar?: string): void;
  onPressCredit?(idCar?: string): void;
  onSlideChange?(): void;
  isDummy?: boolean;
  isNewBadge?: boolean;
  isPublished?: boolean;
  /** Takes its size from its own width, not from the window's. */
  isResize?: boolean;
  isSimilarCarsCard?: boolean;
  /** Not drawn; a change makes the card draw its corners again. */
  isFavorites?: boolean;
}

/** What everything on the card that opens the car shares. */
export interface CardPress {
  activeOpacity: number;
  onAction(): void;
  onPressIn(): void;
  onPressOut(): void;
}
