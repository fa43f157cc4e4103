import { useState } from "react";
import { type StyleFactory, useStyles } from "@/library/theme";
import { PromoFlyer, type PromoFlyerProps } from "@/library/UI/PromoFlyer";
import { View } from "@/library/UI/View";

interface FlyerPlaceProps {
  flyer?: PromoFlyerProps;
  /** The layout of a flyer that names none. */
  usualType: string;
  onOpenPromo: PromoFlyerProps["onOpenPromo"];
  onClose: PromoFlyerProps["onClose"];
}

const PLACE = { place: "from_main" };

/** A flyer opens and closes its place gradually, so that what stands below slides. */
export function FlyerPlace({ flyer, usualType, onOpenPromo, onClose }: FlyerPlaceProps) {
  const styles = useStyles(createStyles);
  const [isLate] = useState(!flyer);
  // A closed one is seen until its place is gone.
  const [last, setLast] = useState(flyer);
  if (flyer && flyer !== last) setLast(flyer);
  return (
    <View collaps isShow={Boolean(flyer)} isDidMountAnimated={isLate}>
      {last && (
        <View style={styles.place}>
          <PromoFlyer
            {...last}
            key={last.id}
            type={last.type || usualType}
            analyticsArg={PLACE}
            onOpenPromo={onOpenPromo}
            onClose={onClose}
          />
        </View>
      )}
    </View>
  );
}

const createStyles = (({ simple: { indent } }) => ({
  place: { paddingTop: indent.l, paddingHorizontal: indent.l },
})) satisfies StyleFactory;
