import { type ReactNode, useEffect, useRef, useState } from "react";
import { LayoutAnimation } from "react-native";
import { useSelector } from "react-redux";
import { al } from "@/library/al";
import { CAR_INFO_BTN_TYPE } from "@/library/constants/cars";
import { I } from "@/library/I";
import { images, type StyleFactory, useStyles, useThemeColors } from "@/library/theme";
import { ActivityIndicator } from "@/library/UI/ActivityIndicator";
import { Button } from "@/library/UI/Button";
import { Image } from "@/library/UI/Image";
import { Text } from "@/library/UI/Text";
import { View } from "@/library/UI/View";
import { safeCall } from "@/library/Utils/timing";
import { Config } from "@/services/Config";
import { slAutoInfo } from "@/store/selectors/cars/openCar";
import { useActions } from "@/store/useActions";
import type { ReportRow, VeloraVinReport, VinReport } from "../selectors/vinReport";
import { ClickstreamInfoParam } from "../types";
import { AutoCardBlockHeader } from "./AutoCardBlockHeader";
import { ORDER_KEY, PRESS_MS } from "./orderGuard";

const LABEL = al("infocar", "vinReport");

/**
 * Asks for the free report of the open car; true until there is an answer. A login or logout drops what the card has
 * shown: then it asks again.
 */
function useFreeReport(isShown: boolean): boolean {
  const { infocar } = useActions();
  const { uuid } = useSelector(slAutoInfo);
  // Nobody is asked about a car without an id, so nobody answers.
  const [isWaiting, setWaiting] = useState(Boolean(uuid));
  const hasAsked = useRef(false);
  useEffect(() => {
    if (isShown && hasAsked.current) return undefined;
    if (hasAsked.current) setWaiting(true);
    hasAsked.current = true;
    let isGone = false;
    const finish = () => {
      if (isGone) return;
      LayoutAnimation.configureNext(LayoutAnimation.Presets.easeInEaseOut);
      setWaiting(false);
    };
    void infocar.onGetSimpleCarReport({ resolve: finish, reject: finish });
    return () => {
      isGone = true;
    };
  }, [infocar, isShown]);
  return isWaiting;
}

/** The check of a car to be ordered, below what the free one has found. */
export function CommonVinForm(report: VinReport) {
  const { title, toolTip, date, isWithoutCrash, ownerInfo, data, price, oldPrice, discountPercent } = report;
  const styles = useStyles(createStyles);
  const { CAR_INFO_BTN_REQUEST } = useThemeColors();
  const { infocar } = useActions();
  const order = () => void infocar.onRequestInfo({ type: CAR_INFO_BTN_TYPE.VIN });
  return (
    <View accessibilityLabel={LABEL} style={styles.block}>
      <AutoCardBlockHeader title={title} tooltip={toolTip} />
      <Report date={date}>
        {isWithoutCrash ? <WithoutCrash /> : null}
        {ownerInfo ? <BasicReportRow item={ownerInfo} /> : null}
        {ownerInfo || isWithoutCrash ? (
          <Button
            around
            text="Посмотреть бесплатный отчет"
            color={CAR_INFO_BTN_REQUEST}
            accessibilityLabel={al(LABEL, "showFreeReportButton")}
            style={styles.free}
            textStyle={styles.freeText}
            onAction={() => void infocar.onShowFreeReport()}
          />
        ) : null}
        {data.map((item) => (
          <BasicReportRow key={item.id} item={item} />
        ))}
      </Report>
      <View style={styles.order}>
        <View style={styles.price}>
          <Text style={styles.caption}>{I.text("Стоимость отчета")}</Text>
          <Text style={styles.amount}>
            {price}
            {oldPrice ? (
              <>
                {"  "}
                <Text style={styles.oldPrice}>{oldPrice}</Text>
              </>
            ) : null}
          </Text>
        </View>
        <MainBtn
          discountPercent={discountPercent}
          accessibilityLabel={al(LABEL, "getReport")}
          onAction={() => safeCall(ORDER_KEY, order, PRESS_MS)}
        />
      </View>
    </View>
  );
}

/** The report on the product's own car. */
export function VeloraСarVinForm(report: VeloraVinReport) {
  const { title, toolTip, reportCreatedDate, isWithoutCrash, basicReportRows, getReportButtonLabel } = report;
  const styles = useStyles(createStyles);
  const { CAR_INFO_BTN_REQUEST } = useThemeColors();
  const { infocar } = useActions();
  const { vinReports } = useSelector(slAutoInfo);
  const open = () => {
    const uri = Config.checkFlag("isDownloadVinReport") ? vinReports[0]?.url : undefined;
    if (uri) void infocar.onOpenVinReport({ uri });
    else {
      void infocar.onRequestInfo({
        type: CAR_INFO_BTN_TYPE.VELORA_CAR_GET_REPORT_VIN,
        info: ClickstreamInfoParam.GetReportVin,
      });
    }
  };
  return (
    <View accessibilityLabel={LABEL} style={styles.block}>
      <AutoCardBlockHeader title={title} tooltip={toolTip} />
      <Report date={reportCreatedDate}>
        {isWithoutCrash ? <WithoutCrash /> : null}
        {basicReportRows.map((item) => (
          <BasicReportRow key={item.id} item={item} />
        ))}
      </Report>
      <Button
        main
        text={getReportButtonLabel}
        color={CAR_INFO_BTN_REQUEST}
        accessibilityLabel={al(LABEL, "getReport")}
        style={[styles.button, styles.below]}
        textStyle={styles.buttonText}
        onAction={() => safeCall("getVeloraCarVinReport", open, PRESS_MS)}
      />
    </View>
  );
}

/** What the free report says, from when it is there. */
function Report({ date, children }: { date: string; children: ReactNode }) {
  const styles = useStyles(createStyles);
  const isWaiting = useFreeReport(Boolean(date));
  if (date) {
    return (
      <>
        <Text style={styles.date}>{I.text(`Дата обновления отчета: ${date}`)}</Text>
        <View style={styles.rows}>{children}</View>
      </>
    );
  }
  return isWaiting ? (
    <View style={styles.waiting}>
      <ActivityIndicator color="gray" />
    </View>
  ) : (
    <View style={styles.rows}>{children}</View>
  );
}

function BasicReportRow({ item: { text, image } }: { item: ReportRow }) {
  const styles = useStyles(createStyles);
  return (
    <View style={styles.row}>
      <Image source={image} resizeMode="contain" style={styles.icon} />
      <Text style={styles.text}>{text}</Text>
    </View>
  );
}

function WithoutCrash() {
  const styles = useStyles(createStyles);
  return (
    <View style={styles.row}>
      <Image source={images.IC_VIN_SUPER_CAR} style={styles.car} />
      <View style={styles.text}>
        <Text>{I.text("Авто в ДТП не участвовало")}</Text>
        <Text style={styles.source}>{I.text("По данным ГИБДД")}</Text>
      </View>
    </View>
  );
}

interface MainBtnProps {
  discountPercent?: number;
  accessibilityLabel: string;
  onAction(): void;
}

/** The order, with the discount on a tag that hangs over the button. */
function MainBtn({ discountPercent, accessibilityLabel, onAction }: MainBtnProps) {
  const styles = useStyles(createStyles);
  const { CAR_INFO_BTN_REQUEST } = useThemeColors();
  return (
    <View style={styles.main}>
      <Button
        main
        text="Заказать"
        color={CAR_INFO_BTN_REQUEST}
        accessibilityLabel={accessibilityLabel}
        style={[styles.button, discountPercent ? styles.besideTag : undefined]}
        textStyle={styles.buttonText}
        onAction={onAction}
      />
      {discountPercent ? (
        <View pointerEvents="none" style={styles.tag}>
          <Image source={images.IC_BLANK} style={styles.blank} />
          <Text style={styles.percent}>{`-${discountPercent}%`}</Text>
        </View>
      ) : null}
    </View>
  );
}

const createStyles = (({ color, simple: { fontSize, fontWeight, indent, itemHeight, margin } }) => ({
  block: { paddingVertical: indent.xl, paddingHorizontal: indent.l },
  date: { marginTop: indent.xs, fontSize: fontSize.mini, color: color.TERTIARY_TEXT },
  waiting: { height: 120, alignItems: "center", justifyContent: "center" },
  rows: { alignItems: "flex-start" },
  row: { flexDirection: "row", alignItems: "center", marginTop: margin.normal },
  icon: { width: 20, height: 20, marginRight: margin.mini },
  text: { flexShrink: 1, color: color.TEXT },
  car: { width: 48, height: 48, marginRight: margin.normal },
  source: { fontSize: fontSize.medium, color: color.TERTIARY_TEXT },
  free: { width: 240, height: 32, marginTop: margin.normal, paddingHorizontal: indent.s },
  freeText: { fontSize: fontSize.medium, fontWeight: fontWeight.regular },
  order: { flexDirection: "row", alignItems: "center", justifyContent: "space-between", gap: indent.l, marginTop: 18 },
  price: { alignItems: "flex-start" },
  caption: { fontSize: fontSize.xxs, color: color.TERTIARY_TEXT },
  amount: { fontSize: 20, fontWeight: fontWeight.semibold, color: color.TEXT },
  oldPrice: {
    fontSize: fontSize.medium,
    fontWeight: fontWeight.regular,
    textDecorationLine: "line-through",
    color: color.TERTIARY_TEXT,
  },
  // Growing up to a largest width, it would have none where that just fits.
  main: { width: 240, flexShrink: 1 },
  button: { height: itemHeight.little },
  below: { marginTop: indent.l },
  buttonText: { fontSize: fontSize.medium },
  besideTag: { alignItems: "flex-start" },
  tag: { position: "absolute", top: -2, right: indent.l, width: 36, height: 32, alignItems: "center" },
  blank: { position: "absolute", width: 36, height: 32 },
  percent: { marginTop: 6, fontSize: fontSize.mini, fontWeight: fontWeight.semibold, color: color.WHITE },
})) satisfies StyleFactory;
