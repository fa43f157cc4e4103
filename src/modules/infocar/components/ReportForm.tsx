import { useSelector } from "react-redux";
import { al } from "@/library/al";
import { CAR_INFO_BTN_TYPE } from "@/library/constants/cars";
import { I } from "@/library/I";
import { images, type StyleFactory, useStyles, useThemeColors } from "@/library/theme";
import { Button } from "@/library/UI/Button";
import { Text } from "@/library/UI/Text";
import { View } from "@/library/UI/View";
import { safeCall } from "@/library/Utils/timing";
import { Config } from "@/services/Config";
import { slAutoInfo } from "@/store/selectors/cars/openCar";
import { slAccess } from "@/store/selectors/user";
import { useActions } from "@/store/useActions";
import type { InspectionOffer, VeloraInspection } from "../selectors/inspection";
import { ClickstreamInfoParam } from "../types";
import { AutoCardBlockHeader } from "./AutoCardBlockHeader";
import { ORDER_KEY, PRESS_MS } from "./orderGuard";
import { SpecialForms } from "./SpecialForms";

const LABEL = al("infocar", "diagnosticCard");

/** An inspection to be ordered, with an example of its report. */
export function CommonCarReportForm({ title, price, conditionTitle, conditionValue, uri, toolTip }: InspectionOffer) {
  const styles = useStyles(createStyles);
  const { CAR_INFO_BTN_REQUEST } = useThemeColors();
  const { infocar } = useActions();
  const hasAccess = useSelector(slAccess);
  const order = () => void infocar.onRequestInfo({ type: CAR_INFO_BTN_TYPE.INSPECTION });
  const openExample = () => void infocar.onOpenInspectionExample({ uri, title: I.text("Пример независимого осмотра") });
  return (
    <View accessibilityLabel={LABEL} style={styles.block}>
      <AutoCardBlockHeader title={title} tooltip={hasAccess ? toolTip : undefined} />
      <View style={styles.figures}>
        <View style={styles.column}>
          {conditionTitle ? <Figure title={conditionTitle} caption={conditionValue} /> : null}
        </View>
        <View style={styles.column}>
          <Figure title={price} caption={I.text("Стоимость")} />
        </View>
      </View>
      <View style={styles.buttons}>
        <Button
          main
          text="Заказать отчет"
          color={CAR_INFO_BTN_REQUEST}
          accessibilityLabel={al(LABEL, "getReport")}
          containerStyle={styles.fill}
          style={styles.button}
          textStyle={styles.buttonText}
          onAction={() => safeCall(ORDER_KEY, order, PRESS_MS)}
        />
        {hasAccess ? (
          <Button
            simple
            text="Пример отчета"
            accessibilityLabel={al(LABEL, "getFreeReport")}
            style={[styles.fill, styles.button, styles.example]}
            textStyle={styles.buttonText}
            onAction={() => safeCall("btn2", openExample, PRESS_MS)}
          />
        ) : null}
      </View>
    </View>
  );
}

function Figure({ title, caption }: { title: string; caption: string }) {
  const styles = useStyles(createStyles);
  return (
    <View style={styles.figure}>
      <Text style={styles.value}>{title}</Text>
      <Text style={styles.caption}>{caption}</Text>
    </View>
  );
}

/** The diagnostic card of the product's own car. */
export function VeloraCarReportForm({ title, content, getReportButtonLabel, toolTip }: VeloraInspection) {
  const { infocar } = useActions();
  const { diagnosticCards } = useSelector(slAutoInfo);
  const open = () => {
    const uri = Config.checkFlag("isDownloadDiagnosticCard") ? diagnosticCards[0]?.url : undefined;
    if (uri) void infocar.onOpenDiagnosticCard({ uri });
    else {
      void infocar.onRequestInfo({
        type: CAR_INFO_BTN_TYPE.VELORA_CAR_GET_REPORT_INSPECT,
        info: ClickstreamInfoParam.GetReportInspect,
      });
    }
  };
  return (
    <SpecialForms
      title={title}
      icon={images.IMG_INSPECTION}
      toolTip={toolTip}
      empty={content}
      btnText={getReportButtonLabel}
      accessibilityLabel={LABEL}
      buttonAccessibilityLabel={al(LABEL, "getReport")}
      onAction={open}
    />
  );
}

const createStyles = (({ color, simple: { fontSize, fontWeight, indent, itemHeight } }) => ({
  block: { paddingVertical: indent.xl, paddingHorizontal: indent.l, gap: indent.l },
  figures: { flexDirection: "row", gap: indent.xxl },
  column: { flex: 1, alignItems: "center" },
  figure: { alignItems: "center" },
  value: { fontSize: 20, fontWeight: fontWeight.semibold, color: color.TEXT },
  caption: { fontSize: fontSize.xxs, color: color.TERTIARY_TEXT },
  buttons: { flexDirection: "row", gap: indent.s },
  fill: { flex: 1 },
  button: { height: itemHeight.little },
  example: { alignItems: "center", justifyContent: "center" },
  buttonText: { fontSize: fontSize.s },
})) satisfies StyleFactory;
