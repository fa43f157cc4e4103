import { type ComponentType, memo, useEffect } from "react";
import type { StyleProp, ViewStyle } from "react-native";
import { ANALYTICS_EVENT_TYPE } from "@/library/constants";
import { Analytics } from "@/services/Analytics";
import type { Advertisement } from "../AdsTag";
import type { ImageSource } from "../Image";
import { AdvertType } from "./AdvertType";
import { DummyBanner, Type4, Type5 } from "./lowTypes";
import { Type1 } from "./Type1";
import { Type2 } from "./Type2";
import { Type3 } from "./Type3";

interface Look {
  titleColor?: string;
  mainTextColor?: string;
  btnText?: string;
  btnColor?: string;
  btnTextColor?: string;
  closeColor?: string;
  image?: ImageSource;
  /** Shows a button that closes the banner. */
  isClose?: boolean;
  toolTip?: { text?: string; link?: string } | null;
  advertisement?: Advertisement | null;
  accessibilityLabel?: string;
  style?: StyleProp<ViewStyle>;
}

export interface PromoFlyerProps extends Look {
  /** The layout: "v1" to "v5" or "advert"; anything else is drawn as "v1". */
  type?: string;
  id?: string;
  /** What a press opens; without it the banner can't be pressed. */
  link?: string;
  title?: string | null;
  mainText?: string | null;
  /** Colours of the background gradient. */
  colors?: readonly string[] | null;
  /** `name` is an extra event sent after a press; `params` are added to every event. */
  analyticsEvent?: { name?: string; params?: Record<string, unknown> } | null;
  /** Added to every event by the screen. */
  analyticsArg?: Record<string, unknown>;
  isDummy?: boolean;
  onOpenPromo?(banner: { uri: string; id?: string }): void;
  onClose?(banner: { id: string }): void;
}

/** Props of every layout. */
export interface BannerProps extends Look {
  title: string;
  mainText: string;
  colors: readonly string[];
  onAction?(): void;
  onClose(): void;
}

type BannerKind = ComponentType<BannerProps>;

const KINDS = new Map<string | undefined, BannerKind>([
  ["v2", Type2],
  ["v3", Type3],
  ["v4", Type4],
  ["v5", Type5],
  ["advert", AdvertType],
]);

const NO_COLORS: readonly string[] = [];

/** Editors of banners type this emoji as ":|". */
const withSmiley = (text?: string | null): string => (text ?? "").replace(":|", "😐");

/** A promotional banner in one of its layouts; reports when it is shown, pressed and closed. */
export const PromoFlyer = memo((props: PromoFlyerProps) => {
  const { type, id, link, title, mainText, colors, analyticsEvent, analyticsArg, isDummy, ...look } = props;
  const { onOpenPromo, onClose, ...shown } = look;
  const closeParams = { ...analyticsArg, ...analyticsEvent?.params };
  const params = { ...closeParams, banner_type: type ?? "" };

  const banner = analyticsEvent?.params?.type;
  // biome-ignore lint/correctness/useExhaustiveDependencies: the card may be reused for another banner
  useEffect(() => {
    if (!isDummy) Analytics.customEvent(ANALYTICS_EVENT_TYPE.BANNER_SHOW, params);
  }, [isDummy, banner]);

  if (isDummy) return <DummyBanner />;

  const handleOnPress = (uri: string) => {
    Analytics.customEvent(ANALYTICS_EVENT_TYPE.BANNER_PRESS, params);
    if (analyticsEvent?.name) Analytics.namedEvent(analyticsEvent.name, params);
    onOpenPromo?.({ uri, id });
  };
  const handleOnClose = () => {
    Analytics.customEvent(ANALYTICS_EVENT_TYPE.BANNER_CLOSE, closeParams);
    if (id) onClose?.({ id });
  };
  const Banner = KINDS.get(type) ?? Type1;
  return (
    <Banner
      {...shown}
      title={withSmiley(title)}
      mainText={withSmiley(mainText)}
      colors={colors ?? NO_COLORS}
      onAction={link ? () => handleOnPress(link) : undefined}
      onClose={handleOnClose}
    />
  );
});
