import { useDispatch, useSelector } from "react-redux";
import { BindComponent, type ScreenProps } from "@/library/screens";
import { images, type StyleFactory } from "@/library/theme";
import { Header } from "@/library/UI/Header";
import { View } from "@/library/UI/View";
import { Banners } from "@/smartComponents/Banners";
import { slMainBanners } from "@/store/selectors";
import { PROMO_OFFERS_CLOSE } from "./types";

/** All offers of the home screen, one below the other. */
function PromoOffers({ styles }: ScreenProps<ReturnType<typeof createStyles>>) {
  const banners = useSelector(slMainBanners);
  const dispatch = useDispatch();
  return (
    <View style={styles.screen}>
      <Header
        leftItem={{ icon: images.IC_ARROW_LEFT, onAction: () => dispatch({ type: PROMO_OFFERS_CLOSE }) }}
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

export default BindComponent(PromoOffers, { style: createStyles });
