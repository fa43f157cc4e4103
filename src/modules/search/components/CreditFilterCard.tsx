import { useEffect, useMemo } from "react";
import { useSelector } from "react-redux";
import { ANALYTICS_EVENT_TYPE } from "@/library/constants/analytics";
import { PlaceApp } from "@/library/constants/places";
import { LOGIN_TYPE } from "@/library/constants/users";
import { type StyleFactory, useStyles } from "@/library/theme";
import { Button } from "@/library/UI/Button";
import { IconsSVG, Svg } from "@/library/UI/Svg";
import { Text } from "@/library/UI/Text";
import { webHost } from "@/platform/productSettings";
import { Analytics } from "@/services/Analytics";
import { Deeplink } from "@/services/Deeplink";
import { slCreditLimitPotential, slLoginType } from "@/store/selectors/user";

/** Offered to those whose own limit isn't known. */
const USUAL_PAYMENT = 22_000;

/** Leads to the search by the payment that suits the user. */
export function CreditFilterCard() {
  const styles = useStyles(createStyles);
  const { amount } = useSelector(slCreditLimitPotential);
  const loginType = useSelector(slLoginType);
  const event = useMemo(() => {
    const type = loginType === LOGIN_TYPE.NONE ? "credit_search" : "credit_search_auth";
    return { place: PlaceApp.search, type, loginType };
  }, [loginType]);
  useEffect(() => Analytics.customEvent(ANALYTICS_EVENT_TYPE.BANNER_SHOW, event), [event]);

  const open = () => {
    const query = `show_block='credit'&max_monthly_payment=${amount || USUAL_PAYMENT}`;
    void Deeplink.onLinking(`https://${webHost}/app/filter?${query}`);
    Analytics.customEvent(ANALYTICS_EVENT_TYPE.BANNER_PRESS, event);
  };
  return (
    <Button highlight style={styles.row} onAction={open}>
      <Text i18n numberOfLines={1} ellipsizeMode="tail" style={styles.text}>
        Поиск по кредитному платежу
      </Text>
      <Svg source={IconsSVG.IC_ARROW_RIGHT} style={styles.arrow} />
    </Button>
  );
}

const createStyles = (({ color, simple: { indent, itemHeight, fontSize } }) => ({
  row: {
    height: itemHeight.m,
    flexDirection: "row",
    alignItems: "center",
    justifyContent: "space-between",
    paddingHorizontal: indent.l,
  },
  text: { flexShrink: 1, fontSize: fontSize.m, color: color.MAIN },
  arrow: { width: 8, height: 14, marginLeft: indent.m },
})) satisfies StyleFactory;
