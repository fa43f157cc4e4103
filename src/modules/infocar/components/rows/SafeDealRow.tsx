/*
 * Offers a secure deal on a published car when the selector yields one. The tooltip and the item
 * come from the selector, while the title, body text and button text are fixed here. A press sends
 * an information request of the SECURE_TRANSACTION type.
 */
import { useSelector } from "react-redux";
import { al } from "@/library/al";
import { CAR_INFO_BTN_TYPE } from "@/library/constants/cars";
import { images, type StyleFactory, useStyles } from "@/library/theme";
import { Text } from "@/library/UI/Text";
import { slAutoInfo } from "@/store/selectors/cars/openCar";
import { useActions } from "@/store/useActions";
import { slSafeDealWidget } from "../../selectors/offers";
import { SpecialForms } from "../SpecialForms";

export function SafeDealRow() {
  const styles = useStyles(createStyles);
  const safeDeal = useSelector(slSafeDealWidget);
  const { isPublished } = useSelector(slAutoInfo);
  const { infocar } = useActions();
  if (!safeDeal || !isPublished) return null;
  // The body has no condition of its own, unlike in the rows where it hangs on a badge: whenever
  // the block is drawn, the promise is there.
  return (
    <SpecialForms
      title="Безопасная сделка"
      icon={images.IC_SAFE_DEAL}
      toolTip={safeDeal.toolTip}
      renderBody={() => (
        <Text i18n style={styles.text}>
          Мы гарантируем безопасное проведение сделки с частным лицом, продающим данное авто.
        </Text>
      )}
      item1={safeDeal.item}
      btnText="Купить безопасно"
      accessibilityLabel={al("infocar", "safeDeal")}
      buttonAccessibilityLabel={al("infocar", "safeDeal", "openChat")}
      onAction={() => void infocar.onRequestInfo({ type: CAR_INFO_BTN_TYPE.SECURE_TRANSACTION })}
    />
  );
}

const createStyles = (({ color, simple: { indent, lineHeight } }) => ({
  text: { marginTop: indent.l, fontSize: 17, lineHeight: lineHeight.l, color: color.TEXT },
})) satisfies StyleFactory;
