/*
 * Shows the trade-in offer for a published car when the selector yields one. Title and note come
 * from the selector with fixed texts to fall back on, and the badge may bring its own colours. A
 * press sends an information request of the TRADE_IN type.
 */
import { useSelector } from "react-redux";
import { al } from "@/library/al";
import { CAR_INFO_BTN_TYPE } from "@/library/constants/cars";
import { images, type StyleFactory, useStyles } from "@/library/theme";
import { Text } from "@/library/UI/Text";
import { View } from "@/library/UI/View";
import { slAutoInfo } from "@/store/selectors/cars/openCar";
import { useActions } from "@/store/useActions";
import { slTradeInWidget } from "../../selectors/offers";
import { SpecialForms } from "../SpecialForms";

export function TradeInRow() {
  const styles = useStyles(createStyles);
  const tradeIn = useSelector(slTradeInWidget);
  const { isPublished } = useSelector(slAutoInfo);
  const { infocar } = useActions();
  if (!tradeIn || !isPublished) return null;

  const { title, empty, toolTip, badge } = tradeIn;
  // In a style array the later entry wins, so a colour from the badge replaces the default one.
  // Each colour is tested by itself: a badge with just a textColor keeps the default background.
  const renderBody = () =>
    badge ? (
      <View style={[styles.badge, badge.backgroundColor ? { backgroundColor: badge.backgroundColor } : undefined]}>
        <Text style={[styles.badgeText, badge.textColor ? { color: badge.textColor } : undefined]}>{badge.name}</Text>
      </View>
    ) : null;
  // With || an empty title or note gets the fallback as well, which ?? would not do.
  return (
    <SpecialForms
      title={title || "Trade-in"}
      icon={images.IC_TRADE_IN}
      toolTip={toolTip}
      renderBody={renderBody}
      empty={empty || "Точную цену на это авто уточняйте у помощника"}
      btnText="Обсудить с менеджером"
      accessibilityLabel={al("infocar", "tradeIn")}
      buttonAccessibilityLabel={al("infocar", "tradeIn", "openChat")}
      onAction={() => void infocar.onRequestInfo({ type: CAR_INFO_BTN_TYPE.TRADE_IN })}
    />
  );
}

/**
 * The negative bottom margin draws what follows the badge closer by indent.s.
 */
const createStyles = (({ color, simple: { borderRadius, fontSize, indent } }) => ({
  badge: {
    alignSelf: "flex-start",
    height: 24,
    marginTop: indent.l,
    marginBottom: -indent.s,
    justifyContent: "center",
    paddingHorizontal: indent.s,
    borderRadius: borderRadius.xs,
    backgroundColor: color.SELECT_ITEM,
  },
  badgeText: { fontSize: fontSize.s, color: color.WHITE },
})) satisfies StyleFactory;
