import type { Car } from "@/api";
import { type StyleFactory, useStyles } from "@/library/theme";
import { Button } from "@/library/UI/Button";
import { Image } from "@/library/UI/Image";
import { Text } from "@/library/UI/Text";
import { createPriceString, formatNumber, NO_BREAK_SPACE } from "@/library/Utils/numbers";
import { nameOf } from "@/store/selectors/cars/autoList";

export const PHOTO_WIDTH = 224;
export const PHOTO_HEIGHT = 148;

interface CardAutoProps {
  isDummy?: boolean;
  data?: Car;
  /** Its photo has come, or could not be loaded. */
  onPhoto?(): void;
  onPress?(uuid: string, car: Car): void;
}

const ROUBLES = `${NO_BREAK_SPACE}₽`;

/** Year, mileage and gearbox; a new car has no mileage worth telling, and an electric one no gearbox. */
function Description({ car }: { car: Car }) {
  const styles = useStyles(createStyles);
  const { is_new, year, mileage, transmission_code, transmission_drive } = car;
  const facts = [
    year,
    !is_new && mileage !== undefined && `${formatNumber(mileage)} км`,
    transmission_code,
    transmission_drive && `${transmission_drive} привод`,
  ];
  return (
    <Text numberOfLines={1} ellipsizeMode="tail" style={styles.description}>
      {is_new ? (
        <>
          <Text style={styles.new}>Новый</Text>,{" "}
        </>
      ) : null}
      {facts.filter(Boolean).join(", ")}
    </Text>
  );
}

/** A car in a row of the home screen. */
export function CardAuto({ isDummy, data, onPhoto, onPress }: CardAutoProps) {
  const styles = useStyles(createStyles);
  const payment = data?.loan_offer?.min_monthly_payment;
  const price = createPriceString(data?.prices?.calculated) ?? formatNumber(data?.price);
  return (
    <Button
      accessibilityLabel={`main_open_car_from_compilation_${data?.uuid}`}
      disabled={isDummy}
      style={styles.card}
      onAction={() => {
        if (data?.uuid) onPress?.(data.uuid, data);
      }}
    >
      <Image
        isFast
        isDummy={isDummy}
        source={data?.images?.[0]?.urls.url_preview}
        style={styles.photo}
        onLoadEnd={onPhoto}
      />
      <Text isDummy={isDummy} dummyStyle={styles.dummy} numberOfLines={1} ellipsizeMode="tail" style={styles.title}>
        {data && nameOf(data)}
      </Text>
      {payment ? (
        <Text numberOfLines={1} style={styles.payment}>
          от{" "}
          <Text style={styles.amount}>
            {formatNumber(payment)}
            {ROUBLES}
          </Text>
          /мес
        </Text>
      ) : null}
      <Text isDummy={isDummy} dummyStyle={styles.dummy} numberOfLines={1} style={styles.price}>
        {price && `${price}${ROUBLES}`}
      </Text>
      {data && <Description car={data} />}
    </Button>
  );
}

const createStyles = (({ color, simple: { indent, fontSize, fontWeight, lineHeight, borderRadius } }) => ({
  /** As high as a card with all four lines, so that rows stand still when their cars come. */
  card: { width: PHOTO_WIDTH, minHeight: PHOTO_HEIGHT + indent.s + lineHeight.m + 3 * lineHeight.s },
  photo: {
    width: PHOTO_WIDTH,
    height: PHOTO_HEIGHT,
    marginBottom: indent.s,
    borderRadius: borderRadius.normal,
    backgroundColor: color.IMAGE_DUMMY,
  },
  title: {
    fontSize: fontSize.medium,
    lineHeight: lineHeight.m,
    fontWeight: fontWeight.semibold,
    color: color.DARK,
  },
  payment: { fontSize: fontSize.medium, lineHeight: lineHeight.s, color: color.DARK },
  amount: { fontSize: fontSize.medium, lineHeight: lineHeight.s, fontWeight: fontWeight.bold, color: color.DARK },
  price: {
    fontSize: fontSize.s,
    lineHeight: lineHeight.s,
    fontWeight: fontWeight.semibold,
    color: color.TEXT_MEDIUM,
  },
  description: { fontSize: fontSize.medium, lineHeight: lineHeight.s, color: color.BOTTOM_TAB },
  new: {
    fontSize: fontSize.medium,
    lineHeight: lineHeight.s,
    fontWeight: fontWeight.semibold,
    color: color.GREEN,
  },
  dummy: { marginBottom: indent.s, borderRadius: borderRadius.normal, overflow: "hidden" },
})) satisfies StyleFactory;
