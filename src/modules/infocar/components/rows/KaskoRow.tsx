/*
 * Shows the insurance offer for a published car when the selector yields one. The selector
 * supplies the price item, tooltip, badge and list of points, and SpecialForms lays them out. A
 * press sends an information request of the KASCO type.
 */
import { useSelector } from "react-redux";
import { al } from "@/library/al";
import { CAR_INFO_BTN_TYPE } from "@/library/constants/cars";
import { images, type StyleFactory, useStyles } from "@/library/theme";
import { Image } from "@/library/UI/Image";
import { NotifyView } from "@/library/UI/NotifyView";
import { Text } from "@/library/UI/Text";
import { View } from "@/library/UI/View";
import { slAutoInfo } from "@/store/selectors/cars/openCar";
import { useActions } from "@/store/useActions";
import { slKascoWidget } from "../../selectors/offers";
import { SpecialForms } from "../SpecialForms";

export function KaskoRow() {
  const styles = useStyles(createStyles);
  const kasco = useSelector(slKascoWidget);
  const { isPublished } = useSelector(slAutoInfo);
  const { infocar } = useActions();
  if (!kasco || !isPublished) return null;

  // The list hangs on the badge: without a badge the body is null, even if the list has entries.
  // Each line is keyed by its text, so two points with the same text would clash as React keys.
  const renderBody = () =>
    kasco.badge ? (
      <>
        <NotifyView comment={kasco.badge} style={styles.badge} textStyle={styles.badgeText} />
        <View style={styles.list}>
          {kasco.list.map(({ text, source }) => (
            <View key={text} style={styles.line}>
              <Image source={source} resizeMode="contain" style={styles.picture} />
              <Text style={styles.text}>{text}</Text>
            </View>
          ))}
        </View>
      </>
    ) : null;
  // The spread makes a new item and leaves the one from the store untouched. As titleStyle comes
  // last, it replaces a titleStyle that the item may have.
  return (
    <SpecialForms
      title="Километровое КАСКО"
      icon={images.IC_SHIELD_MACHINE}
      toolTip={kasco.toolTip}
      renderBody={renderBody}
      item1={{ ...kasco.item, titleStyle: styles.price }}
      accessibilityLabel={al("infocar", "kasko")}
      buttonAccessibilityLabel={al("infocar", "kasko", "openChat")}
      onAction={() => void infocar.onRequestInfo({ type: CAR_INFO_BTN_TYPE.KASCO })}
    />
  );
}

/**
 * The flex of text lets a long point wrap beside its picture instead of running past the edge.
 */
const createStyles = (({ color, simple: { fontSize, indent, lineHeight } }) => ({
  badge: { marginTop: indent.l, marginBottom: indent.s, backgroundColor: color.NOTIFY2_OPACITY },
  badgeText: { color: color.NOTIFY2 },
  list: { gap: indent.m },
  line: { flexDirection: "row", alignItems: "center" },
  picture: { width: 20, height: 20, marginRight: indent.xs },
  text: { flex: 1, fontSize: 17, lineHeight: lineHeight.l, color: color.TEXT },
  price: { fontSize: fontSize.big },
})) satisfies StyleFactory;
