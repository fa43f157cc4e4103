import { memo, type RefObject, useRef } from "react";
import { View } from "react-native";
import { useSelector } from "react-redux";
import { PlaceApp } from "@/library/constants/places";
import { images, type StyleFactory, useStyles } from "@/library/theme";
import { CarCard, CardsToCome, isNewCard } from "@/smartComponents/CarCard";
import { CreditModal, type CreditModalHandle, creditFlags } from "@/smartComponents/credits";
import { UserList } from "@/smartComponents/UserList";
import type { AutoListItem } from "@/store/selectors/cars/autoList";
import { slFavorites } from "@/store/selectors/cars/lists";
import { useActions } from "@/store/useActions";
import { FAVORITES_LOAD_CARS } from "../types";
import { Nothing } from "./Nothing";

/** The cars that the user keeps, the latest first. */
export function CarList() {
  const styles = useStyles(createStyles);
  const { favorites } = useActions();
  const credit = useRef<CreditModalHandle>(null);
  const cars = useSelector(slFavorites);
  return (
    <>
      <UserList
        requests={[FAVORITES_LOAD_CARS]}
        onLoad={() => favorites.onLoadCars()}
        toCome={<CardsToCome />}
        empty={
          <Nothing
            image={images.IMG_FAVORITES_EMPTY}
            title="Нет сохраненных объявлений"
            text="Вы еще не добавили понравившиеся объявления в Избранное"
          />
        }
        data={cars}
        initialNumToRender={4}
        style={styles.list}
        contentContainerStyle={styles.content}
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
