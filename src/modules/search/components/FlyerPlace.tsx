import { useState } from "react";
import { type StyleFactory, useStyles } from "@/library/theme";
import { PromoFlyer, type PromoFlyerProps } from "@/library/UI/PromoFlyer";
import { View } from "@/library/UI/View";
import { HomeSection } from "./HomeSection";

interface FlyerPlaceProps {
  flyer?: PromoFlyerProps;
  /** The layout of a flyer that names none. */
  usualType: string;
  onOpenPromo: PromoFlyerProps["onOpenPromo"];
  onClose: PromoFlyerProps["onClose"];
}

const PLACE = { place: "from_main" };

/** A flyer that comes or goes opens and closes its place gradually, so that what stands below slides. */
export function FlyerPlace({ flyer, usualType, onOpenPromo, onClose }: FlyerPlaceProps) {
  const styles = useStyles(createStyles);
  // A closed one is seen until its place is gone.
  const [last, setLast] = useState(flyer);
  if (flyer && flyer !== last) setLast(flyer);
  return (
    <View collaps isShow={Boolean(flyer)}>
      {last ? (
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
      ) : null}
    </View>
  );
}

const createStyles = (({ simple: { indent } }) => ({
  flyer: { marginTop: indent.l, marginHorizontal: indent.l, marginBottom: 0 },
})) satisfies StyleFactory;
