import { useSelector } from "react-redux";
import { AD_STATUS_TYPE } from "@/library/constants/cars";
import { images, type StyleFactory, useStyles } from "@/library/theme";
import { Button } from "@/library/UI/Button";
import { CharacteristicsList } from "@/library/UI/CharacteristicsList";
import { Text } from "@/library/UI/Text";
import { slAutoInfo, slDetailsCar } from "@/store/selectors/cars/openCar";
import { slAdInfoReviewAd } from "@/store/selectors/cars/review";
import { useActions } from "@/store/useActions";
import { Description } from "../Description";
import { Strip } from "../Strip";

export function SpecsRow() {
  const styles = useStyles(createStyles);
  const { characteristics, isPublished } = useSelector(slAutoInfo);
  const detailsCar = useSelector(slDetailsCar);
  if (characteristics.length === 0) return null;
  return (
    <CharacteristicsList
      characteristics={characteristics}
      detailsCar={detailsCar}
      isPublished={isPublished}
      styleContent={styles.aside}
    />
  );
}

export function DescriptionRow() {
  const { description, descriptionAdReview } = useSelector(slAutoInfo);
  if (!description) return null;
  return (
    <>
      <Description description={description} comment={descriptionAdReview} />
      <Strip />
    </>
  );
}

/** Who sells the car, as the law wants it said. */
export function PartnersDataRow() {
  const styles = useStyles(createStyles);
  const { partners, isPublished } = useSelector(slAutoInfo);
  return partners && isPublished ? <Text style={styles.partner}>{partners}</Text> : null;
}

const WITHOUT_CHAT: readonly string[] = [AD_STATUS_TYPE.DRAFT, AD_STATUS_TYPE.UNPUBLISHED];

/** Of the user's own ad. */
export function AdWriteChatRow() {
  const styles = useStyles(createStyles);
  const { infocar } = useActions();
  const { status } = useSelector(slAdInfoReviewAd);
  if (WITHOUT_CHAT.includes(status)) return null;
  return (
    <Button
      around
      text="Написать помощнику"
      icon={images.IC_CHAT_BLACK}
      style={styles.chat}
      onAction={() => void infocar.onOpenChatAd({})}
    />
  );
}

const createStyles = (({ color, simple: { fontSize, indent, itemHeight } }) => ({
  aside: { marginHorizontal: indent.l },
  partner: {
    margin: indent.l,
    marginBottom: 0,
    fontSize: fontSize.xs,
    lineHeight: 12,
    opacity: 0.5,
    color: color.TEXT,
  },
  chat: { height: itemHeight.m, margin: indent.l, marginBottom: 0 },
})) satisfies StyleFactory;
