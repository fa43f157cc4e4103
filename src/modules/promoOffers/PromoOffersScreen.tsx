import { BindComponent } from "@/library/screens";
import { Screen } from "@/library/UI/Screen";
import { Banners } from "@/smartComponents/Banners";
import { type BoundProps, bind } from "@/store/bind";
import { slMainBanners } from "@/store/selectors/search";
import type { RootState } from "@/store/types";
import { promoOffersActions } from "./actions";

const select = (state: RootState) => ({ banners: slMainBanners(state) });

type PromoOffersProps = BoundProps<ReturnType<typeof select>, typeof promoOffersActions>;

/** All offers of the home screen, one below the other. */
function PromoOffers({ banners, onClose }: PromoOffersProps) {
  return (
    <Screen isList title="Предложения для вас" onBack={() => void onClose()}>
      <Banners banners={banners} isHeaderExist={false} isVertical />
    </Screen>
  );
}

export const PromoOffersScreen = bind(select, promoOffersActions, "promoOffers")(BindComponent(PromoOffers));
