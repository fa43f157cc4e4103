import { memo, useEffect } from "react";
import { connections } from "@/library/connections";
import { ANALYTICS_EVENT_TYPE } from "@/library/constants";
import { AdvertType } from "./BannersKind/AdvertType";
import { DummyBanner } from "./BannersKind/DummyBanner";
import { Type1 } from "./BannersKind/Type1";
import { Type2 } from "./BannersKind/Type2";
import { Type3 } from "./BannersKind/Type3";
import { Type4 } from "./BannersKind/Type4";
import { Type5 } from "./BannersKind/Type5";
import type { BannerKind, PromoFlyerProps } from "./types";

const KINDS = new Map<string | undefined, BannerKind>([
  ["v2", Type2],
  ["v3", Type3],
  ["v4", Type4],
  ["v5", Type5],
  ["advert", AdvertType],
]);

const NO_COLORS: readonly string[] = [];

/** Editors of banners can't type this one. */
const withSmiley = (text?: string | null): string => (text ?? "").replace(":|", "😐");

/** A promotional banner in one of its layouts; tells when it is shown, pressed and closed. */
export const PromoFlyer = memo((props: PromoFlyerProps) => {
  const { type, id, link, title, mainText, colors, analyticsEvent, analyticsArg, isDummy, ...look } = props;
  const { onOpenPromo, onClose, ...shown } = look;
  const closeParams = { ...analyticsArg, ...analyticsEvent?.params };
  const params = { ...closeParams, banner_type: type ?? "" };

  const banner = analyticsEvent?.params?.type;
  // biome-ignore lint/correctness/useExhaustiveDependencies: the same card may come to show another banner
  useEffect(() => {
    if (!isDummy) connections.customEvent?.(ANALYTICS_EVENT_TYPE.BANNER_SHOW, params);
  }, [isDummy, banner]);

  if (isDummy) return <DummyBanner />;

  const handleOnPress = (uri: string) => {
    connections.customEvent?.(ANALYTICS_EVENT_TYPE.BANNER_PRESS, params);
    if (analyticsEvent?.name) connections.customEvent?.(analyticsEvent.name, params);
    onOpenPromo?.({ uri, id });
  };
  const handleOnClose = () => {
    connections.customEvent?.(ANALYTICS_EVENT_TYPE.BANNER_CLOSE, closeParams);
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
