import { useState } from "react";
import { type StyleFactory, useStyles } from "@/library/theme";
import { PromoFlyer, type PromoFlyerProps } from "@/library/UI/PromoFlyer";
import { View } from "@/library/UI/View";
import { SEARCH_SCREEN_SCROLL_TRACKER, useLateEntry } from "../viewport";
import { HomeSection } from "./HomeSection";

interface FlyerPlaceProps {
  flyer?: PromoFlyerProps;
  /** The layout of a flyer that names none. */
  usualType: string;
  onOpenPromo: PromoFlyerProps["onOpenPromo"];
  onClose: PromoFlyerProps["onClose"];
}

const PLACE = { place: "from_main" };

/** A flyer closes its place gradually, so that what stands below slides. */
export function FlyerPlace({ flyer, usualType, onOpenPromo, onClose }: FlyerPlaceProps) {
  const styles = useStyles(createStyles);
  const { place, isIn } = useLateEntry(SEARCH_SCREEN_SCROLL_TRACKER, Boolean(flyer));
  // A closed one is seen until its place is gone.
  const [last, setLast] = useState<PromoFlyerProps>();
  if (isIn && flyer && flyer !== last) setLast(flyer);
  return (
    <View ref={place}>
      {last ? (
        <View collaps isShow={isIn}>
          <HomeSection part="flyers">
            <PromoFlyer
              {...last}
              key={last.id}
              type={last.type || usualType}
              style={styles.flyer}
              analyticsArg={PLACE}
              onOpenPromo={onOpenPromo}
              onClose={onClose}
            />
          </HomeSection>
        </View>
      ) : null}
    </View>
  );
}

const createStyles = (({ simple: { indent } }) => ({
  flyer: { marginTop: indent.l, marginHorizontal: indent.l, marginBottom: 0 },
})) satisfies StyleFactory;
