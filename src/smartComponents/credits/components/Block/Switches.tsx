import { al } from "@/library/al";
import { I } from "@/library/I";
import { images, type StyleFactory, useStyles, useThemeColors } from "@/library/theme";
import { useFormValue } from "@/library/UI/Form";
import { Image } from "@/library/UI/Image";
import { Switch } from "@/library/UI/Switch";
import { Text } from "@/library/UI/Text";
import { ToolTip } from "@/library/UI/ToolTip";
import { View } from "@/library/UI/View";
import { useCreditStoreContext } from "../../context";
import { productsOf } from "../../formValues";
import { analyticsTag, type Product, type SwitchBlock } from "../../formView";

interface SwitchesProps {
  accessibilityLabel: string;
  block: SwitchBlock;
}

/** What can be bought with the loan, such as an insurance. */
export function Switches({ accessibilityLabel, block }: SwitchesProps) {
  const { logicType, items } = block;
  const { form, onSendAnalytics } = useCreditStoreContext();
  const values = productsOf(useFormValue(form, logicType));
  const shown = items.filter(({ state }) => state !== "hide");
  return (
    <View accessibilityLabel={accessibilityLabel}>
      {shown.map((item) => (
        <SwitchesItem
          key={item.productId}
          accessibilityLabel={`${accessibilityLabel}:${item.productId}`}
          item={item}
          value={values?.[item.productId] ?? item.value}
          onChange={(value) => {
            onSendAnalytics({ type: `${analyticsTag(block)}:${item.productId}`, blockType: "switch", value });
            form.change(logicType, { ...values, [item.productId]: value });
          }}
        />
      ))}
    </View>
  );
}

interface SwitchesItemProps {
  accessibilityLabel: string;
  item: Product;
  value: boolean;
  onChange(value: boolean): void;
}

function SwitchesItem({ accessibilityLabel, item, value, onChange }: SwitchesItemProps) {
  const styles = useStyles(createStyles);
  const { GREEN, GREEN_LIGHT, SECONDARY_TEXT } = useThemeColors();
  const { isLoading } = useCreditStoreContext();
  const { title, profit, monthPayment, tooltip } = item;
  const isLocked = item.state === "disable";
  return (
    <View accessibilityLabel={accessibilityLabel} style={[styles.item, (isLocked || isLoading) && styles.pale]}>
      <View style={styles.texts}>
        <View style={[styles.line, isLocked && styles.pale]}>
          {isLocked ? <Image source={images.IC_LOCK} color={SECONDARY_TEXT} style={styles.lock} /> : null}
          <Text accessibilityLabel={al(accessibilityLabel, "title")} style={styles.title}>
            {title}
          </Text>
        </View>
        <ToolTip
          {...tooltip}
          style={styles.toolTip}
          renderBody={() => (
            <View style={[styles.line, isLocked && styles.pale]}>
              <Text style={[styles.payment, value && styles.chosen]}>{monthPayment || I.text("Подробнее")}</Text>
              <Image source={images.IC_QUESTION} color={SECONDARY_TEXT} style={styles.question} />
            </View>
          )}
        />
      </View>
      <View style={[styles.line, (isLocked || isLoading) && styles.still]}>
        {profit ? (
          <Text accessibilityLabel={al(accessibilityLabel, "profit")} style={[styles.profit, value && styles.gain]}>
            {profit}
          </Text>
        ) : null}
        <Switch
          aria-label={title}
          accessibilityLabel={al(accessibilityLabel, "switch")}
          disabled={isLocked}
          initValue={value}
          value={value}
          trackColorTrue={isLocked ? GREEN_LIGHT : GREEN}
          thumbColor="#fff"
          onValueChange={onChange}
        />
      </View>
    </View>
  );
}

const createStyles = (({ color, simple: { fontSize, indent } }) => ({
  item: {
    flexDirection: "row",
    alignItems: "center",
    justifyContent: "space-between",
    marginTop: indent.l,
    marginHorizontal: indent.l,
  },
  texts: { flexShrink: 1, marginRight: indent.s },
  line: { flexDirection: "row", alignItems: "center" },
  title: { flexShrink: 1, fontSize: fontSize.normal, color: color.MAIN },
  lock: { width: 14, height: 14, marginRight: indent.xs },
  toolTip: { alignSelf: "flex-start", marginLeft: -indent.s },
  payment: { flexShrink: 1, fontSize: fontSize.s, color: color.TERTIARY_TEXT },
  question: { width: 14, height: 14, marginLeft: indent.xs },
  profit: { marginRight: indent.s, fontSize: fontSize.s, color: color.TERTIARY_TEXT },
  chosen: { color: color.TEXT },
  gain: { color: color.GREEN },
  pale: { opacity: 0.5 },
  still: { pointerEvents: "none" },
})) satisfies StyleFactory;
