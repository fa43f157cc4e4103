import { memo, type ReactNode, useState } from "react";
import type { StyleProp, ViewStyle } from "react-native";
import { type StyleFactory, useStyles } from "@/library/theme";
import type { AdReviewEntry } from "./AdComment";
import { Button } from "./Button";
import { Later } from "./Later";
import { NotifyView } from "./NotifyView";
import { Text } from "./Text";
import { View } from "./View";

interface Row extends Pick<CharacteristicProps, "title" | "value" | "label"> {
  id: string | number;
  adReview?: AdReviewEntry | null;
}

interface CharacteristicsListProps {
  characteristics?: readonly Row[] | null;
  /** More rows, collapsed at first in a published ad. */
  detailsCar?: readonly Row[] | null;
  isDummy?: boolean;
  isPublished?: boolean;
  /** Replaces the title. */
  renderFooter?(): ReactNode;
  styleContent?: StyleProp<ViewStyle>;
}

/** So many rows stand above the lower edge of a car's card at first. */
const IN_SIGHT = 6;

/** The characteristics of a car, with the moderators' comments. */
export const CharacteristicsList = memo((props: CharacteristicsListProps) => {
  const { characteristics, detailsCar, isDummy = false, isPublished, renderFooter, styleContent } = props;
  const styles = useStyles(createStyles);
  const [isExpanded, setExpanded] = useState(false);
  const draw = ({ id, adReview, title, value, label }: Row) => (
    <Characteristic
      key={id}
      title={title}
      value={value}
      label={label}
      reviewMessage={adReview?.message}
      isDummy={isDummy}
    />
  );
  const rest = characteristics?.slice(IN_SIGHT) ?? [];
  const hasDetails = Boolean(detailsCar?.length);
  const details = detailsCar?.map(draw);
  const canHide = isExpanded && !isDummy;
  return (
    <View style={[styles.section, styleContent]}>
      {renderFooter ? (
        renderFooter()
      ) : (
        <Text i18n heading={2} isDummy={isDummy} dummyStyle={styles.headerDummy} style={styles.header}>
          Характеристики
        </Text>
      )}
      <View style={styles.gap} />
      {characteristics?.slice(0, IN_SIGHT).map(draw)}
      <Later height={rest.length * styles.place.height}>{rest.map(draw)}</Later>
      {hasDetails && (
        <View collaps isShow={isExpanded || !isPublished}>
          {isPublished ? <Later>{details}</Later> : details}
        </View>
      )}
      {hasDetails && isPublished && (
        <Button
          simple
          text={canHide ? "Скрыть" : "Посмотреть все"}
          textStyle={styles.more}
          style={styles.moreButton}
          onAction={() => setExpanded(!canHide)}
        />
      )}
    </View>
  );
});

interface CharacteristicProps {
  title?: string | null;
  value?: string | number | null;
  label?: string | null;
  reviewMessage?: string | null;
  isDummy?: boolean;
}

function Characteristic({ title, value, label, reviewMessage, isDummy }: CharacteristicProps) {
  const styles = useStyles(createStyles);
  return (
    <View style={styles.row}>
      <View style={styles.columns}>
        <View style={styles.left}>
          <Text isDummy={isDummy} dummyStyle={styles.titleDummy} style={styles.title}>
            {title}
          </Text>
        </View>
        <View style={styles.right}>
          <Text
            isDummy={isDummy}
            dummyStyle={styles.valueDummy}
            style={[styles.value, reviewMessage ? styles.flagged : undefined]}
          >
            {value}
            {label ? <Text style={styles.label}>{` ${label}`}</Text> : null}
          </Text>
        </View>
      </View>
      <NotifyView comment={reviewMessage} />
    </View>
  );
}

const createStyles = (({ color, simple }, { width }) => {
  const { fontSize, fontWeight, lineHeight, indent, margin } = simple;
  // A masked VIN stays in one line, on a narrow phone, too.
  const text = { fontSize: width < 360 ? fontSize.s : fontSize.m, lineHeight: lineHeight.m };
  return {
    section: { marginVertical: margin.big },
    header: { fontSize: fontSize.l, lineHeight: lineHeight.l, fontWeight: fontWeight.semibold, color: color.TEXT },
    headerDummy: { maxWidth: 200 },
    gap: { height: indent.l },
    row: { marginBottom: indent.l },
    place: { height: lineHeight.m + indent.l },
    columns: { flexDirection: "row" },
    left: { flex: 1, paddingRight: indent.s },
    right: { flex: 1.6 },
    title: { ...text, fontWeight: fontWeight.regular, color: color.TERTIARY_TEXT },
    titleDummy: { maxWidth: 140 },
    value: { ...text, fontWeight: fontWeight.regular, color: color.TEXT },
    valueDummy: { width: 108 },
    flagged: { color: color.NOTIFY },
    label: { ...text, fontWeight: fontWeight.semibold, color: color.GREEN },
    more: { fontSize: 17, color: color.TEXT_LINK },
    moreButton: { marginTop: indent.s },
  };
}) satisfies StyleFactory;
