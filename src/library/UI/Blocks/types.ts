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
  /** Editors spell it both ways. */
  TITTLE: "TITTLE",
  IMAGE: "IMAGE",
  LOCAL_ASSET: "LOCAL_ASSET",
  SEPARATOR: "SEPARATOR",
  INFO_DYNAMIC: "INFO_DYNAMIC",
} as const;

/** What a pressed button passes on. */
export interface BlockButton {
  link?: string;
  event?: string;
  onboardingId?: string;
  /** The press closes what shows the block. */
  isClosed?: boolean;
}

/** One block of a page described by data. Which fields are used depends on the type; texts are markdown. */
export interface BlockInfo extends BlockButton {
  /** One of `BlockType`; other types draw nothing. */
  type: string;
  id?: string;
  /** Name of a spacing, such as "marginTopSmall". */
  style?: string;
  /** Consecutive blocks with the same id form a group. */
  groupId?: string;
  /** "main", "bottom" or "header"; "main" by default. */
  groupType?: string;
  groupBackground?: string;
  /** Name of a spacing, such as "marginTopSmall". */
  groupStyle?: string;
  remoteConfig?: string;
  accessibilityLabel?: string;

  title?: string | null;
  text?: string | null;
  titleColor?: string;
  textColor?: string;
  /** Text alignment: "left", "center" or "right". */
  position?: string;
  tooltip?: {
    tooltipTitle?: string | null;
    tooltipDescription?: string | null;
    text?: string | null;
    link?: string | null;
  } | null;
  icon?: string;

  /** TITLE: alignment of the row's content. */
  align?: string;

  btnStyle?: StyleProp<ViewStyle>;
  isLoadBar?: boolean;

  /** HINT */
  isCenter?: boolean;

  /** INFO: "✓", "₽" or any other character. */
  symbol?: string;
  background?: string;
  containerStyle?: StyleProp<ViewStyle>;

  flyer?: PromoFlyerProps | null;
  isShow?: boolean;

  /** BANNER: put around its text. */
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
