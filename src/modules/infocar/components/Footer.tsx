import { View as PlainView } from "react-native";
import { useSelector } from "react-redux";
import { AD_STATUS_TYPE } from "@/library/constants/cars";
import { type StyleFactory, useStyles } from "@/library/theme";
import { BottomToolPanel } from "@/library/UI/BottomToolPanel";
import { Button } from "@/library/UI/Button";
import { Text } from "@/library/UI/Text";
import { ToolTip } from "@/library/UI/ToolTip";
import { View } from "@/library/UI/View";
import { formatNumber, NO_BREAK_SPACE } from "@/library/Utils/numbers";
import { fitText } from "@/platform/fitText";
import { slAutoInfo, slCarPriceDetails } from "@/store/selectors/cars/openCar";
import { slAdInfoReviewAd } from "@/store/selectors/cars/review";
import { useActions } from "@/store/useActions";
import { slCardState, slIsOwnAd } from "../shown";
import { BaseActions, bottomPanelHeight, DealerActions } from "./ContactButtons";
import { FooterWithPriceDetails } from "./FooterWithPriceDetails";

interface FooterProps {
  /** False: below the photos that fill the screen. */
  mainScreen: boolean;
  /** The phone lies on its side. */
  isHorizontal?: boolean;
  /** Closes the photos. */
  onClose?(): void;
}

/** The price of the car, and the ways to its seller; of the user's own ad, the way to its form. */
export function Footer(props: FooterProps) {
  const cardState = useSelector(slCardState);
  const isOwnAd = useSelector(slIsOwnAd);
  const hasDetails = useSelector(slCarPriceDetails).isShow;
  if (cardState !== "shown") return null;
  if (isOwnAd) {
    return (
      <Panel mainScreen={props.mainScreen}>
        <OwnAd {...props} />
      </Panel>
    );
  }
  const offer = <Offer {...props} />;
  return hasDetails && props.mainScreen ? (
    <FooterWithPriceDetails>{offer}</FooterWithPriceDetails>
  ) : (
    <Panel mainScreen={props.mainScreen}>{offer}</Panel>
  );
}

const Panel = ({ mainScreen, children }: Pick<FooterProps, "mainScreen"> & { children: React.ReactNode }) => (
  <BottomToolPanel positionAbsolute={false} isLinearGradient={mainScreen} style={!mainScreen && CLEAR}>
    {children}
  </BottomToolPanel>
);
const CLEAR = { backgroundColor: "#0000" };

const VARYING_PRICE =
  "Цена может варьироваться в зависимости от комплектации автомобиля. Уточняйте у личного помощника.";

function Offer({ mainScreen, isHorizontal, onClose }: FooterProps) {
  const styles = useStyles(createStyles);
  const { infocar } = useActions();
  const { price, formattedPrice, priceInMonth, isDescriptionForPrice, isPublished, dealerPhone } =
    useSelector(slAutoInfo);
  const onOpenChat = () => {
    onClose?.();
    void infocar.onOpenChat({});
  };
  return (
    <PlainView style={styles.row}>
      <PlainView style={[styles.prices, !isHorizontal && styles.stretched]}>
        <PlainView style={styles.line}>
          {price ? <Price isOnPhotos={!mainScreen}>{formattedPrice}</Price> : null}
          {isDescriptionForPrice && !isHorizontal ? <ToolTip text={VARYING_PRICE} /> : null}
        </PlainView>
        {isPublished ? (
          <View collaps isShow={Boolean(priceInMonth)}>
            <Text
              ref={fitText}
              numberOfLines={1}
              adjustsFontSizeToFit
              style={[styles.payment, !mainScreen && styles.onPhotos]}
            >
              {["от", priceInMonth, "₽/мес"].join(NO_BREAK_SPACE)}
            </Text>
          </View>
        ) : null}
      </PlainView>
      {isPublished && !dealerPhone ? <BaseActions onOpenChat={onOpenChat} /> : null}
      {isPublished && dealerPhone ? (
        <DealerActions
          onCallDealer={() => void infocar.onCallSupport({ phone: dealerPhone })}
          onOpenChat={onOpenChat}
        />
      ) : null}
    </PlainView>
  );
}

function OwnAd({ mainScreen, onClose }: FooterProps) {
  const styles = useStyles(createStyles);
  const { infocar } = useActions();
  const { idCar: id, price } = useSelector(slAutoInfo);
  const { status } = useSelector(slAdInfoReviewAd);
  return (
    <PlainView style={styles.row}>
      <PlainView style={styles.stretched}>
        {price ? <Price isOnPhotos={!mainScreen}>{formatNumber(price, " ")}</Price> : null}
      </PlainView>
      {status === AD_STATUS_TYPE.BLOCKED || id === undefined ? null : (
        <Button
          around
          text="Редактировать"
          style={styles.edit}
          textStyle={!mainScreen && styles.onPhotos}
          onAction={() => {
            onClose?.();
            void infocar.onOpenEditForm({ id });
          }}
        />
      )}
    </PlainView>
  );
}

function Price({ isOnPhotos, children }: { isOnPhotos: boolean; children?: string | number }) {
  const styles = useStyles(createStyles);
  return (
    <Text ref={fitText} numberOfLines={1} adjustsFontSizeToFit style={[styles.price, isOnPhotos && styles.onPhotos]}>
      {`${children}${NO_BREAK_SPACE}₽`}
    </Text>
  );
}

const createStyles = (({ color, simple: { fontSize, fontWeight, indent, lineHeight } }, { screenSize, width }) => {
  // A long phone that draws everything larger is as narrow as a small one.
  const isSmall = screenSize <= 4.5 || width < 350;
  const size = isSmall ? "s" : "l";
  const small = isSmall
    ? { fontSize: fontSize.xs, lineHeight: lineHeight.xs }
    : { fontSize: fontSize.s, lineHeight: lineHeight.s };
  return {
    row: { height: bottomPanelHeight, flexDirection: "row", alignItems: "center", gap: indent.s },
    stretched: { flex: 1 },
    prices: { flexShrink: 1 },
    line: { flexDirection: "row", alignItems: "center" },
    price: {
      flexShrink: 1,
      fontSize: fontSize[size],
      lineHeight: lineHeight[size],
      fontWeight: fontWeight.semibold,
      color: color.TEXT,
    },
    payment: { marginTop: 3, ...small, color: color.SECONDARY_TEXT },
    onPhotos: { color: color.WHITE },
    edit: { height: bottomPanelHeight, flexShrink: 1, width: 162 },
  };
}) satisfies StyleFactory;
