import { memo, type ReactNode, useState } from "react";
import type { StyleProp, ViewStyle } from "react-native";
import { useStyles } from "@/library/theme";
import type { AdReviewEntry } from "../AdComment";
import { Button } from "../Button";
import { Text } from "../Text";
import { View } from "../View";
import { Characteristic, type CharacteristicProps } from "./Characteristic";
import { characteristicsStyles } from "./styles";

interface Row extends Pick<CharacteristicProps, "title" | "value" | "label"> {
  id: string | number;
  adReview?: AdReviewEntry | null;
}

export interface CharacteristicsListProps {
  characteristics?: readonly Row[] | null;
  /** Further rows, at first hidden in a published ad. */
  detailsCar?: readonly Row[] | null;
  isDummy?: boolean;
  isPublished?: boolean;
  /** Stands in the place of the title. */
  renderFooter?(): ReactNode;
  styleContent?: StyleProp<ViewStyle>;
}

/** The facts about a car, with what the moderators say of them. */
export const CharacteristicsList = memo((props: CharacteristicsListProps) => {
  const { characteristics, detailsCar, isDummy = false, isPublished, renderFooter, styleContent } = props;
  const styles = useStyles(characteristicsStyles);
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
  const hasDetails = Boolean(detailsCar?.length);
  const canHide = isExpanded && !isDummy;
  return (
    <View style={[styles.section, styleContent]}>
      {renderFooter ? (
        renderFooter()
      ) : (
        <Text i18n isDummy={isDummy} dummyStyle={styles.headerDummy} style={styles.header}>
          Характеристики
        </Text>
      )}
      <View style={styles.gap} />
      {characteristics?.map(draw)}
      {hasDetails && (
        <View collaps isShow={isExpanded || !isPublished}>
          {detailsCar?.map(draw)}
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
