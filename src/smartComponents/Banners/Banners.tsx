import { useState } from "react";
import type { ViewToken } from "react-native";
import { ANALYTICS_EVENT_TYPE } from "@/library/constants/analytics";
import { type StyleFactory, useStyles } from "@/library/theme";
import { FlatList } from "@/library/UI/FlatList";
import { Separator } from "@/library/UI/Separator";
import { View } from "@/library/UI/View";
import { addToQuery } from "@/library/Utils/urls";
import { Analytics } from "@/services/Analytics";
import { Deeplink } from "@/services/Deeplink";
import { Kavoscope } from "@/services/Kavoscope";
import { Navigation } from "@/services/Navigation";
import type { RootState } from "@/store/types";
import { useActions } from "@/store/useActions";
import { BannerButton } from "./BannerButton";
import { CompilationHeader } from "./CompilationHeader";

type MainBanner = RootState["promo"]["mainBanners"][number];

interface BannersProps {
  banners: MainBanner[];
  isHeaderExist?: boolean;
  isVertical?: boolean;
}

/** A banner tells where it was seen and pressed: the same ones stand on two screens. */
function reportShown({ changed }: { changed: ViewToken<MainBanner>[] }): void {
  for (const { item, isViewable } of changed) {
    if (!isViewable) continue;
    const event = { type: item.alias, place: Navigation.getTargetScreen() };
    Analytics.customEvent(ANALYTICS_EVENT_TYPE.MAIN_BANNER_ELEMENT_VIEW, event);
  }
}

function openBanner(link: string | undefined, alias: string): void {
  if (!link) return;
  const place = Navigation.getTargetScreen();
  Kavoscope.report(ANALYTICS_EVENT_TYPE.MAIN_BANNER, alias);
  Analytics.customEvent(ANALYTICS_EVENT_TYPE.MAIN_BANNER, { type: alias, place });
  void Deeplink.onLinking(addToQuery(link, { from_label: place }));
}

/** Promotional pictures that lead somewhere: a row on the home screen, a list on a screen of their own. */
export function Banners({ banners, isHeaderExist = true, isVertical = false }: BannersProps) {
  const styles = useStyles(createStyles);
  const { promoOffers } = useActions();
  const [Gap] = useState(() => () => <Separator width={8} height={isVertical ? 16 : undefined} />);
  const openAll = () => {
    Analytics.customEvent(ANALYTICS_EVENT_TYPE.MAIN_BANNER_CLICKED_ON_ALL);
    Kavoscope.report(ANALYTICS_EVENT_TYPE.MAIN_BANNER_CLICKED_ON_ALL, "");
    void promoOffers.onOpen();
  };
  return (
    <View style={isVertical && styles.screen}>
      {isHeaderExist && (
        <CompilationHeader title="Предложения для вас" accessibilityLabel="open_all_banners" onOpenAll={openAll} />
      )}
      <FlatList
        horizontal={!isVertical}
        data={banners}
        windowSize={isVertical ? 3 : 5}
        ItemSeparatorComponent={Gap}
        onViewableItemsChanged={reportShown}
        contentContainerStyle={isVertical ? styles.list : styles.row}
        renderItem={({ item: { link, alias, title, image, advertisement } }) => (
          <BannerButton
            link={link}
            alias={alias}
            title={title}
            image={image}
            adsText={advertisement?.text}
            handleBannerPress={openBanner}
          />
        )}
      />
    </View>
  );
}

const createStyles = (({ simple: { indent } }) => ({
  screen: { flex: 1 },
  row: { paddingHorizontal: indent.l },
  list: { padding: indent.l },
})) satisfies StyleFactory;
