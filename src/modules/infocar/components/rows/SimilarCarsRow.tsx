/*
 * Shows a sideways strip of similar cars for a published car, with a slot that may offer help in
 * choosing. Scrolling notes the offset in a ref, and the end of a drag compares it with the
 * threshold to report, once per mount, that the offer was seen. Presses go to the infocar actions,
 * and a press on the offer is reported as a lead.
 */
import { useRef } from "react";
import { type NativeScrollEvent, type NativeSyntheticEvent, useWindowDimensions } from "react-native";
import { useSelector } from "react-redux";
import { al } from "@/library/al";
import { ANALYTICS_EVENT_TYPE } from "@/library/constants/analytics";
import { type StyleFactory, useStyles } from "@/library/theme";
import { CardAuto } from "@/library/UI/CardAuto";
import { CarSelectionFlyer } from "@/library/UI/CarSelectionFlyer";
import { FlatList } from "@/library/UI/FlatList";
import { View } from "@/library/UI/View";
import { Analytics } from "@/services/Analytics";
import { slAutoInfo } from "@/store/selectors/cars/openCar";
import { useActions } from "@/store/useActions";
import { type SimilarSlot, slSimilarSlots } from "../../selectors/similar";
import { AutoCardBlockHeader } from "../AutoCardBlockHeader";

/** Of the window's width: the next card peeks in. */
const SLOT = 0.8;
/** Of the window's width: so far the strip has to be moved for the offer to count as seen. */
const SEEN = 0.64;

/**
 * Both the view and the lead carry this label, so the two events can be matched.
 */
const FROM_SIMILAR = { label: "from_similar" };

/** Cars like the open one, with an offer to help in choosing between them. */
export function SimilarCarsRow() {
  const styles = useStyles(createStyles);
  const { width } = useWindowDimensions();
  const { isPublished } = useSelector(slAutoInfo);
  const slots = useSelector(slSimilarSlots);
  // A ref and not state: the offset changes with each scroll event and must not cause a render.
  // The flag lasts as long as the row stays mounted.
  const strip = useRef({ offset: 0, hasSeenOffer: false });
  if (!isPublished || slots.length === 0) return null;

  const follow = ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
    strip.current.offset = nativeEvent.contentOffset.x;
  };
  // Bound to two events that may both fire for one drag, so the flag must be set for the second
  // call to do nothing. It reads the offset left by follow. At a width of 400 the limit is 0.64 *
  // 400 = 256: an offset of 256 is not enough, 257 is. Nothing counts as seen unless some slot is
  // without a car.
  const drop = () => {
    const { offset, hasSeenOffer } = strip.current;
    if (hasSeenOffer || offset <= SEEN * width || !slots.some(({ car }) => !car)) return;
    strip.current.hasSeenOffer = true;
    Analytics.customEvent(ANALYTICS_EVENT_TYPE.RUVIDIZEZE_BLOCK_VIEW, FROM_SIMILAR);
  };
  // At a width of 400 each slot is 320 wide, which leaves 80 for the next one.
  return (
    <View style={styles.block}>
      <View style={styles.title}>
        <AutoCardBlockHeader title="Похожие объявления" />
      </View>
      <FlatList
        horizontal
        data={slots}
        initialNumToRender={3}
        onScroll={follow}
        onScrollEndDrag={drop}
        // Browsers don't tell when a drag ends, only when the finger leaves.
        onTouchEnd={drop}
        renderItem={({ item }) => (
          <View style={{ width: SLOT * width }}>
            <Slot {...item} />
          </View>
        )}
      />
    </View>
  );
}

/**
 * A slot without a car stands for the offer; drop relies on the same rule.
 */
function Slot({ car }: SimilarSlot) {
  const { infocar } = useActions();
  if (!car) {
    const choose = () => {
      void infocar.onOpenCarSelect();
      Analytics.customEvent(ANALYTICS_EVENT_TYPE.RUVIDIZEZE_LEAD, FROM_SIMILAR);
    };
    return <CarSelectionFlyer small onAction={choose} />;
  }
  const { uuid, name, photoList, price, mileage, engine, label, isPublished } = car;
  return (
    <CardAuto
      {...{ name, photoList, price, mileage, engine, label, isPublished }}
      idCar={uuid}
      isSimilarCarsCard
      accessibilityLabel={al("listCar_view_cardAuto", uuid)}
      onAction={() => void infocar.onOpenCarSimilar({ idCar: uuid })}
    />
  );
}

const createStyles = (({ simple: { indent } }) => ({
  block: { marginTop: indent.xl, gap: indent.l },
  title: { marginHorizontal: indent.l },
})) satisfies StyleFactory;
