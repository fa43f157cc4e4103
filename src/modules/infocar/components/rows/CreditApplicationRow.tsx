/*
 * Shows loan offers for the open car if it has a uuid, is published and is marked as a credit car.
 * The outer component does this gating, while the inner one holds the visibility state and draws
 * the block. CreditForms steers the block through callbacks: onInit can hide it, the change
 * callbacks hold and release the card's scroll, and a new monthly payment goes on to the infocar
 * actions.
 */
import { useState } from "react";
import { useSelector } from "react-redux";
import { DictionaryAlias } from "@/library/constants/dictionary";
import { PlaceApp, PointApp } from "@/library/constants/places";
import { type StyleFactory, useStyles } from "@/library/theme";
import { Image } from "@/library/UI/Image";
import { Text } from "@/library/UI/Text";
import { ToolTip } from "@/library/UI/ToolTip";
import { View } from "@/library/UI/View";
import { record, text } from "@/library/Utils/shapes";
import { CreditForms } from "@/smartComponents/credits";
import { slAutoInfo } from "@/store/selectors/cars/openCar";
import { slConstant } from "@/store/selectors/constants";
import { useActions } from "@/store/useActions";
import { BorderedContainer } from "../BorderedContainer";
import { useCardHost } from "../host";

export function CreditApplicationRow() {
  const { uuid, isPublished, isCreditCar } = useSelector(slAutoInfo);
  // The key mounts a new form for each uuid. Without it, a car whose forms reported false would
  // leave isVisible false for the next car too.
  return uuid && isPublished && isCreditCar ? <CreditFormV2 key={uuid} carUuid={uuid} /> : null;
}

/**
 * The header may be missing, hence the optional reads below: the block is then drawn without an
 * icon, and ToolTip gets undefined.
 */
const slHeader = slConstant(DictionaryAlias.CreditHeaderInfo, record({}, { icon: text, tooltip: text }));

const ANALYTICS = { place: PlaceApp.infocar, widgetId: "credit_application", point: PointApp.discussBtn };

/** The offers of a loan for the open car, until it turns out that there are none. */
function CreditFormV2({ carUuid }: { carUuid: string }) {
  const styles = useStyles(createStyles);
  const header = useSelector(slHeader);
  const { infocar } = useActions();
  const { holdScroll } = useCardHost();
  // This has to start as true, because CreditForms must be mounted before it can call onInit.
  const [isVisible, setVisible] = useState(true);
  // Leaving here unmounts CreditForms, so nothing inside can turn the block on again; that takes a
  // new mount.
  if (!isVisible) return null;
  return (
    <BorderedContainer accessibilityLabel="creditWidget" style={styles.frame}>
      <View style={styles.header}>
        {header?.icon ? <Image isFast source={{ uri: header.icon }} style={styles.icon} /> : null}
        <Text i18n heading={2} style={styles.title}>
          Кредит на покупку
        </Text>
        <ToolTip text={header?.tooltip} />
      </View>
      <CreditForms
        accessibilityLabel="forms"
        endpoint="car"
        carUuid={carUuid}
        analyticsParams={ANALYTICS}
        onInit={setVisible}
        onStartChange={() => holdScroll(true)}
        onFinishChange={() => holdScroll(false)}
        onChangeMonthlyPayment={(payment) => void infocar.onCreditCarCalculate(payment)}
      />
    </BorderedContainer>
  );
}

const createStyles = (({ simple: { fontSize, fontWeight, indent } }) => ({
  // The blocks of the forms have margins of their own.
  frame: { paddingHorizontal: 0, paddingBottom: 0 },
  header: { flexDirection: "row", alignItems: "center", marginHorizontal: indent.l },
  icon: { width: 28, height: 28, marginRight: indent.s },
  title: { flexShrink: 1, fontSize: fontSize.big, fontWeight: fontWeight.semibold },
})) satisfies StyleFactory;
