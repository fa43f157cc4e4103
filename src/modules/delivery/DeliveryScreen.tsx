import { BindComponent } from "@/library/screens";
import { type StyleFactory, useStyles } from "@/library/theme";
import { FlatList } from "@/library/UI/FlatList";
import { Screen } from "@/library/UI/Screen";
import { type BoundProps, bind } from "@/store/bind";
import { slDelivery, slTargetSelectCity } from "@/store/selectors/cars/openCar";
import type { RootState } from "@/store/types";
import { deliveryActions } from "./actions";
import { CityItem } from "./CityItem";

const select = (state: RootState) => ({ selectCity: slTargetSelectCity(state), tariffs: slDelivery(state) });

type DeliveryProps = BoundProps<ReturnType<typeof select>, typeof deliveryActions>;

/** The cities that the open car can be brought to. */
function Delivery({ selectCity, tariffs, onSelectCity, onClose }: DeliveryProps) {
  const styles = useStyles(createStyles);
  return (
    <Screen isList title="Город" onBack={() => void onClose()}>
      <FlatList
        data={tariffs}
        contentContainerStyle={styles.list}
        renderItem={({ item }) => (
          <CityItem
            item={item}
            selectCity={selectCity}
            onAction={() => {
              void onSelectCity(item);
              void onClose();
            }}
          />
        )}
      />
    </Screen>
  );
}

const createStyles = (({ simple: { indent } }) => ({
  list: { paddingTop: indent.l, paddingBottom: 88 },
})) satisfies StyleFactory;

export const DeliveryScreen = bind(select, deliveryActions, "delivery")(BindComponent(Delivery));
