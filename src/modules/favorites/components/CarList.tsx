import { memo, type RefObject, useRef } from "react";
import { View } from "react-native";
import { useSelector } from "react-redux";
import { PlaceApp } from "@/library/constants/places";
import { type StyleFactory, useStyles } from "@/library/theme";
import { FlatList } from "@/library/UI/FlatList";
import { CarCard, isNewCard } from "@/smartComponents/CarCard";
import { CreditModal, type CreditModalHandle, creditFlags } from "@/smartComponents/credits";
import type { AutoListItem } from "@/store/selectors/cars/autoList";
import { slFavorites } from "@/store/selectors/cars/lists";
import type { RootState } from "@/store/types";
import { useActions } from "@/store/useActions";
import { FAVORITES_LOAD_CARS } from "../types";
import { NoCars } from "./EmptyList";

/** The cars that the user keeps, the latest first. */
export function CarList() {
  const styles = useStyles(createStyles);
  const { favorites } = useActions();
  const credit = useRef<CreditModalHandle>(null);
  const cars = useSelector(slFavorites);
  const isLoading = useSelector(({ loaded }: RootState) => Boolean(loaded[FAVORITES_LOAD_CARS]));
  if (cars.length === 0) return <NoCars onSearch={() => void favorites.onOpenListCar()} />;
  return (
    <>
      <FlatList
        data={cars}
        initialNumToRender={4}
        style={styles.list}
        contentContainerStyle={styles.content}
        refreshing={isLoading}
        onRefresh={() => void favorites.onLoadCars()}
        renderItem={({ item, index }) => <Row card={item} index={index} credit={credit} />}
      />
      <CreditModal
        ref={credit}
        analyticsParams={{ place: PlaceApp.favorites, ...creditFlags() }}
        onOpenCredit={() => void favorites.onOpenCreditForFormV3()}
      />
    </>
  );
}

interface RowProps {
  card: AutoListItem;
  index: number;
  credit: RefObject<CreditModalHandle | null>;
}

const Row = memo(({ card, index, credit }: RowProps) => {
  const styles = useStyles(createStyles);
  const { favorites } = useActions();
  const { id, uuid, isFavorites } = card;
  return (
    <View style={styles.row}>
      <CarCard
        card={card}
        accessibilityLabel={`listFavorites_view_cardAuto_${uuid}`}
        onPressCard={() => void favorites.onOpenCar({ idCar: uuid, index })}
        onPressFavorites={() => void favorites.onFavorites({ id, uuid, isFavorites })}
        onPressCredit={() => {
          void favorites.onOpenCarCreditInfo({ uuid });
          credit.current?.openModal(uuid);
        }}
      />
    </View>
  );
});

const createStyles = (({ color, simple: { indent } }) => ({
  list: { flex: 1, backgroundColor: isNewCard() ? color.GRAY_BACKGROUND : color.WHITE },
  content: { paddingVertical: indent.l },
  /** The usual card has a margin of its own. */
  row: { marginBottom: isNewCard() ? indent.l : 0 },
})) satisfies StyleFactory;
