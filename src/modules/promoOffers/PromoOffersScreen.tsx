import { BindComponent } from "@/library/screens";
import { images, type StyleFactory, useStyles } from "@/library/theme";
import { Header } from "@/library/UI/Header";
import { View } from "@/library/UI/View";
import { Banners } from "@/smartComponents/Banners";
import { type BoundProps, bind } from "@/store/bind";
import { slMainBanners } from "@/store/selectors";
import type { RootState } from "@/store/types";
import { promoOffersActions } from "./actions";

const select = (state: RootState) => ({ banners: slMainBanners(state) });

type PromoOffersProps = BoundProps<ReturnType<typeof select>, typeof promoOffersActions>;

/** All offers of the home screen, one below the other. */
function PromoOffers({ banners, onClose }: PromoOffersProps) {
  const styles = useStyles(createStyles);
  return (
    <View style={styles.screen}>
      <Header
        leftItem={{ icon: images.IC_ARROW_LEFT, onAction: () => void onClose() }}
        centerItem={{ text: "Предложения для вас" }}
      />
      <View style={styles.list}>
        <Banners banners={banners} isHeaderExist={false} isVertical />
      </View>
    </View>
  );
}

const createStyles = (({ color }) => ({
  screen: { flex: 1, backgroundColor: color.WHITE },
  list: { flex: 1, alignItems: "center", backgroundColor: color.WHITE },
})) satisfies StyleFactory;

export const PromoOffersScreen = bind(select, promoOffersActions, "promoOffers")(BindComponent(PromoOffers));
