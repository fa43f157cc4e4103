import type { ComponentType } from "react";
import type { StyleProp, ViewStyle } from "react-native";
import type { Advertisement } from "../AdsTag";
import type { ImageSource } from "../Image";

interface Look {
  titleColor?: string;
  mainTextColor?: string;
  btnText?: string;
  btnColor?: string;
  btnTextColor?: string;
  closeColor?: string;
  image?: ImageSource;
  /** The place shows a button that closes the banner. */
  isClose?: boolean;
  toolTip?: { text?: string; link?: string } | null;
  advertisement?: Advertisement | null;
  accessibilityLabel?: string;
  style?: StyleProp<ViewStyle>;
}

export interface PromoFlyerProps extends Look {
  /** The layout: "v1" to "v5" or "advert"; any other is drawn as "v1". */
  type?: string;
  id?: string;
  /** Where a press leads; without it the banner can't be pressed. */
  link?: string;
  title?: string | null;
  mainText?: string | null;
  /** Of a gradient behind everything. */
  colors?: readonly string[] | null;
  /** `name` is sent after a press, too; `params` tell the banner in every event. */
  analyticsEvent?: { name?: string; params?: Record<string, unknown> } | null;
  /** What the screen adds to every event. */
  analyticsArg?: Record<string, unknown>;
  isDummy?: boolean;
  onOpenPromo?(banner: { uri: string; id?: string }): void;
  onClose?(banner: { id: string }): void;
}

/** What every layout gets. */
export interface BannerProps extends Look {
  title: string;
  mainText: string;
  colors: readonly string[];
  onAction?(): void;
  onClose(): void;
}

export type BannerKind = ComponentType<BannerProps>;
