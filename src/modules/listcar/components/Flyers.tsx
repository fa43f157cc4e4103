import { View } from "react-native";
import { ANALYTICS_EVENT_TYPE } from "@/library/constants/analytics";
import { PlaceApp } from "@/library/constants/places";
import { BuyoutFlyer } from "@/library/UI/BuyoutFlyer";
import { CarSelectionFlyer } from "@/library/UI/CarSelectionFlyer";
import { CarVeloraFlyer } from "@/library/UI/CarVeloraFlyer";
import { PromoFlyer } from "@/library/UI/PromoFlyer";
import { SellFlyer } from "@/library/UI/SellFlyer";
import { Analytics } from "@/services/Analytics";
import { useActions } from "@/store/useActions";
import type { Spot } from "../flyers";

const EVENT = ANALYTICS_EVENT_TYPE;
const LISTING = { point: "listing", screen: "listing" };
const PLACE = { place: PlaceApp.carList };

/** What is reported once a flyer has been seen. */
export const VIEWS: Partial<Record<Spot["kind"], () => void>> = {
  selection: () => Analytics.customEvent(EVENT.RUVIDIZEZE_BLOCK_VIEW, PLACE),
  buyout: () => Analytics.customEvent(EVENT.BUYOUT_BANNER_VIEW, LISTING),
  sell: () => Analytics.customEvent(EVENT.SELL_CHERY_VIEW, LISTING),
};

/** The other flyers bring it with them. */
const GAP = 24;

/** One flyer between the cars. */
export function Flyer({ spot }: { spot: Spot }) {
  const { listcar } = useActions();
  switch (spot.kind) {
    case "inspected":
      return <CarVeloraFlyer />;
    case "selection":
      return (
        <CarSelectionFlyer
          onAction={() => {
            void listcar.onOpenCarSelect();
            Analytics.customEvent(EVENT.RUVIDIZEZE_LEAD, { label: PlaceApp.carList });
          }}
        />
      );
    case "buyout":
      return (
        <BuyoutFlyer
          {...spot.banner}
          onOpenForm={() => Analytics.customEvent(EVENT.BUYOUT_BANNER_PRESS, LISTING)}
          onFinishForm={() => Analytics.customEvent(EVENT.BUYOUT_BANNER_FORM_SEND, { screen: "listing" })}
        />
      );
    case "sell":
      return (
        <SellFlyer
          title={spot.flyer.title}
          buttonText={spot.flyer.buttonText}
          image={spot.flyer.image}
          onPress={() => {
            void listcar.onOpenFlyer({ filter: spot.flyer.filter });
            Analytics.customEvent(EVENT.SELL_CHERY_PRESS, LISTING);
          }}
        />
      );
    case "promo": {
      const { type = "v1" } = spot.flyer;
      return (
        // An advertising flyer keeps its own margin, which is half of the gap.
        <View style={type === "advert" && { paddingBottom: GAP / 2 }}>
          <PromoFlyer
            {...spot.flyer}
            type={type}
            style={{ marginBottom: GAP }}
            analyticsArg={PLACE}
            onOpenPromo={(banner) => void listcar.onOpenPromo(banner)}
            onClose={(banner) => void listcar.onCloseBanner(banner)}
          />
        </View>
      );
    }
  }
}
