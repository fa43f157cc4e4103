import type { StyleProp, ViewStyle } from "react-native";
import type { ImageSource } from "../Image";
import type { PromoFlyerProps } from "../PromoFlyer";
import type { Gap } from "../Separator";

export const BlockType = {
  BANNER: "BANNER",
  INFO: "INFO",
  FLYER: "FLYER",
  BUTTON: "BUTTON",
  HINT: "HINT",
  TITLE: "TITLE",
  /** Editors have typed titles in both ways. */
  TITTLE: "TITTLE",
  IMAGE: "IMAGE",
  LOCAL_ASSET: "LOCAL_ASSET",
  SEPARATOR: "SEPARATOR",
  INFO_DYNAMIC: "INFO_DYNAMIC",
} as const;

/** What a pressed button tells. */
export interface BlockButton {
  link?: string;
  event?: string;
  onboardingId?: string;
  /** Whatever shows the block closes. */
  isClosed?: boolean;
}

/** One piece of a page that is described by data. Which fields count depends on the type; texts are markdown. */
export interface BlockInfo extends BlockButton {
  /** One of `BlockType`; others draw nothing. */
  type: string;
  id?: string;
  /** The name of a spacing. */
  style?: string;
  /** Neighbours with the same one stand in one group. */
  groupId?: string;
  /** "main", "bottom" or "header"; nothing means "main". */
  groupType?: string;
  groupBackground?: string;
  /** The name of a spacing. */
  groupStyle?: string;
  remoteConfig?: string;
  accessibilityLabel?: string;

  title?: string | null;
  text?: string | null;
  titleColor?: string;
  textColor?: string;
  /** Of the text: "left", "center" or "right". */
  position?: string;
  tooltip?: {
    tooltipTitle?: string | null;
    tooltipDescription?: string | null;
    text?: string | null;
    link?: string | null;
  } | null;
  icon?: string;

  /** TITLE: where the row's content stands. */
  align?: string;

  btnStyle?: StyleProp<ViewStyle>;
  isLoadBar?: boolean;

  /** HINT */
  isCenter?: boolean;

  /** INFO: "✓", "₽" or any other sign. */
  symbol?: string;
  background?: string;
  containerStyle?: StyleProp<ViewStyle>;

  flyer?: PromoFlyerProps | null;
  isShow?: boolean;

  /** BANNER: around its text. */
  prefix?: string;
  postfix?: string;
  backgroundColor?: string;
  backgroundImage?: string;

  /** IMAGE */
  uri?: string;
  /** LOCAL_ASSET */
  source?: ImageSource;

  /** SEPARATOR */
  height?: Gap;
  typeSeparator?: string;
  color?: string;
  size?: number;
  padding?: number;

  /** INFO_DYNAMIC: "row", or else a column. */
  styleTypeApp?: string;
  alignment?: string;
  isLoading?: boolean;
}
