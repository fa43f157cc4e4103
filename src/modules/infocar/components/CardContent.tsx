import { memo, useEffect, useRef, useState } from "react";
import { Animated, type FlatList } from "react-native";
import { useSelector } from "react-redux";
import { useAccess } from "@/library/AccessLayer";
import { ANALYTICS_EVENT_TYPE as EVENT } from "@/library/constants/analytics";
import { PlaceApp, PointApp } from "@/library/constants/places";
import { Section } from "@/library/screens";
import { type StyleFactory, Theme, useStyles } from "@/library/theme";
import { BuyoutModal } from "@/library/UI/BuyoutModal";
import { CustomToast, type CustomToastHandle } from "@/library/UI/CustomToast";
import { Later } from "@/library/UI/Later";
import { Placeholder } from "@/library/UI/Placeholder";
import { useBottomInset } from "@/library/UI/useBottomInset";
import { useScrollFollower } from "@/library/UI/useScrollFollower";
import { closedByDrag, useIsKeyboardShown, useKeyboardRoom } from "@/platform/keyboard";
import { Analytics } from "@/services/Analytics";
import { CreditModal, type CreditModalHandle, creditFlags } from "@/smartComponents/credits";
import { slAutoInfo } from "@/store/selectors/cars/openCar";
import { slCreditFlyer } from "@/store/selectors/creditFlyer";
import type { RootState } from "@/store/types";
import { useActions } from "@/store/useActions";
import { slBuyoutBannerCardAuto } from "../selectors/offers";
import { slIsOwnAd } from "../shown";
import { INFO_CAR_LOAD_SIMILAR_CARS } from "../types";
import { WidgetsAlias as W, type WidgetId, widgetsOf } from "../widgets";
import { CharacteristicsToCome } from "./DummyScreen";
import { Footer } from "./Footer";
import { CardHostContext } from "./host";
import type { CardReports } from "./reports";
import { rows } from "./rows";
import { headerHeight } from "./rows/HeaderSpacerRow";

interface CardContentProps {
  /** The car is still loading. Until it is there, what the list has told of it stands there, and can't be pressed. */
  isPartial: boolean;
  scrollOffset: Animated.Value;
  reports: CardReports;
}

const slIsLoadingSimilar = ({ loaded }: RootState) => Boolean(loaded[INFO_CAR_LOAD_SIMILAR_CARS]);

/** The rows of one car, from its photos to similar cars. */
export function CardContent({ isPartial, scrollOffset, reports }: CardContentProps) {
  const styles = useStyles(createStyles);
  const hasAccess = useAccess();
  const isOwnAd = useSelector(slIsOwnAd);
  const isLoadingSimilar = useSelector(slIsLoadingSimilar);
  const list = useRef<FlatList<WidgetId>>(null);
  const toast = useRef<CustomToastHandle>(null);
  const credit = useRef<CreditModalHandle>(null);
  const { infocar } = useActions();
  const inset = useBottomInset();
  const isKeyboardShown = useIsKeyboardShown();
  const keyboardRoom = useKeyboardRoom(true);
  const { uuid, isPublished } = useSelector(slAutoInfo);
  const buyout = useSelector(slBuyoutBannerCardAuto);
  const flyerKind = useSelector(slCreditFlyer)?.type ?? "";
  const [isBuyoutShown, setBuyoutShown] = useState(false);
  const [isHeld, holdScroll] = useState(false);
  const onScroll = useScrollFollower(scrollOffset);

  // The next car begins at its top.
  useEffect(() => () => scrollOffset.setValue(0), [scrollOffset]);

  const host = {
    scrollTo: (item: WidgetId) => list.current?.scrollToItem({ item, viewOffset: headerHeight() }),
    openBuyout() {
      if (!buyout || !isPublished) return;
      setBuyoutShown(true);
      Analytics.customEvent(EVENT.BUYOUT_BANNER_PRESS, { point: "card", screen: "card" });
    },
    openCreditModal(type?: string) {
      if (!uuid) return;
      credit.current?.openModal(uuid);
      Analytics.customEvent(EVENT.PRESS_FLYER_WIDGET, { type, ...creditFlags() });
    },
    holdScroll,
    showToast: (content: Parameters<CustomToastHandle["handleOpen"]>[0]) => toast.current?.handleOpen(content),
  };
  return (
    <CardHostContext value={host}>
      <Animated.FlatList
        ref={list}
        data={isPartial ? KNOWN : widgetsOf(isOwnAd, hasAccess)}
        ListFooterComponent={isPartial ? RestToCome : null}
        keyExtractor={(id) => (id === W.CreditFlyer ? id + flyerKind : id)}
        renderItem={renderRow}
        // What stands below the first screen is drawn a moment later, and then stays.
        initialNumToRender={FIRST_ROWS}
        maxToRenderPerBatch={ROWS_AT_ONCE}
        windowSize={SCREENS}
        removeClippedSubviews={false}
        scrollEnabled={!isHeld}
        scrollEventThrottle={16}
        onScroll={onScroll}
        {...closedByDrag}
        keyboardShouldPersistTaps="handled"
        automaticallyAdjustKeyboardInsets
        contentInsetAdjustmentBehavior="never"
        showsVerticalScrollIndicator={false}
        viewabilityConfig={SEEN}
        onViewableItemsChanged={reports.onRowsSeen}
        onEndReachedThreshold={NEAR_END / Theme.params.height}
        onEndReached={() => isPartial || reports.onEndNear(isLoadingSimilar)}
        style={[styles.list, isPartial && styles.partial, keyboardRoom.style]}
        onLayout={keyboardRoom.onLayout}
        contentContainerStyle={styles.end}
      />
      {isKeyboardShown || isPartial ? null : <Footer mainScreen />}
      <BuyoutModal
        isShow={isBuyoutShown}
        uri={buyout?.uri ?? ""}
        finishButtonId={buyout?.finishButtonId ?? ""}
        onClose={() => setBuyoutShown(false)}
        onFinishForm={() => Analytics.customEvent(EVENT.BUYOUT_BANNER_FORM_SEND, { point: uuid, screen: "card" })}
      />
      <CreditModal
        ref={credit}
        analyticsParams={FROM_FLYER}
        onOpenCredit={() => void infocar.onOpenCreditForFormV3({ point: FROM_FLYER.point })}
      />
      <Later>
        <CustomToast ref={toast} safeAreaInfo={inset} />
      </Later>
    </CardHostContext>
  );
}

const FROM_FLYER = { place: PlaceApp.infocar, widgetId: "credit_flyer", point: PointApp.promo };

const KNOWN = [W.HeaderSpacer, W.CarPriceHeader, W.CreditFlyer, W.Gallery, W.CityAndStats];
const RestToCome = (
  <Placeholder>
    <CharacteristicsToCome />
  </Placeholder>
);

const FIRST_ROWS = 8;
const ROWS_AT_ONCE = 4;
const SCREENS = 100;
/** In points. */
const NEAR_END = 450;
const SEEN = { itemVisiblePercentThreshold: 50, minimumViewTime: 150 };

/** Memoized, since the list renders all that it has each time it grows. */
const CardRow = memo(({ id }: { id: WidgetId }) => {
  const Row = rows[id];
  return (
    <Section>
      <Row />
    </Section>
  );
});
const renderRow = ({ item }: { item: WidgetId }) => <CardRow id={item} />;

const createStyles = (({ simple: { indent } }) => ({
  list: { flex: 1 },
  partial: { pointerEvents: "none" },
  end: { paddingBottom: indent.xl },
})) satisfies StyleFactory;
