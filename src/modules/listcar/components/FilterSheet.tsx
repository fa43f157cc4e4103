import { View } from "react-native";
import { useSelector } from "react-redux";
import { images, type StyleFactory, useStyles } from "@/library/theme";
import { ActivityIndicator } from "@/library/UI/ActivityIndicator";
import { BadgeDot } from "@/library/UI/Badge";
import { Button } from "@/library/UI/Button";
import { Image, type ImageSource } from "@/library/UI/Image";
import { Text } from "@/library/UI/Text";
import { useBottomInset } from "@/library/UI/useBottomInset";
import { slConfig } from "@/store/selectors/config";

interface FilterSheetProps {
  /** The search is one of those that the user has saved. */
  isSave: boolean;
  /** It is being saved. */
  isLoading: boolean;
  /** The search is narrowed down. */
  isFilter: boolean;
  onOpenFilter(): void;
  onSubscription(place: { label: string }): void;
}

/** The buttons with the gap below them: a notice stands above. */
export const FILTER_SHEET_ROOM = 56;

/** The two things that one does with a search, within reach of the thumb. */
export function FilterSheet({ isSave, isLoading, isFilter, onOpenFilter, onSubscription }: FilterSheetProps) {
  const styles = useStyles(createStyles);
  const { boolean } = useSelector(slConfig);
  return (
    <View style={[styles.place, { bottom: useBottomInset() + styles.gap.height }]}>
      <View style={styles.pill}>
        {boolean.isSubsearch ? (
          <>
            {isLoading ? (
              <ActivityIndicator style={styles.half} color={styles.icon.color} />
            ) : (
              <Half
                icon={isSave ? images.IC_SAVE_SUBSCRIPTION : images.IC_NOT_SAVE_SUBSCRIPTION}
                text={isSave ? "Сохранено" : "Сохранить"}
                onPress={() => onSubscription({ label: "from_listing" })}
              />
            )}
            <View style={styles.divider} />
          </>
        ) : null}
        <Half icon={images.IC_FILTER} text="Фильтры" isMarked={isFilter} onPress={onOpenFilter} />
      </View>
    </View>
  );
}

interface HalfProps {
  icon: ImageSource;
  /** In Russian; translated on render. */
  text: string;
  isMarked?: boolean;
  onPress(): void;
}

function Half({ icon, text, isMarked, onPress }: HalfProps) {
  const styles = useStyles(createStyles);
  return (
    <Button style={styles.half} onAction={onPress}>
      <View>
        <Image source={icon} color={styles.icon.color} style={styles.picture} />
        <BadgeDot isShow={isMarked} duration={200} style={styles.dot} />
      </View>
      <Text i18n style={styles.text}>
        {text}
      </Text>
    </Button>
  );
}

const createStyles = (({ color, simple: { border, fontSize, fontWeight, indent } }) => ({
  place: {
    position: "absolute",
    left: 0,
    right: 0,
    alignItems: "center",
    paddingHorizontal: 48,
    pointerEvents: "box-none",
  },
  gap: { height: indent.l },
  pill: {
    flexDirection: "row",
    alignItems: "center",
    width: "100%",
    maxWidth: 320,
    height: 40,
    borderRadius: 20,
    backgroundColor: color.WHITE,
    boxShadow: "0px 4px 16px rgba(20, 30, 50, 0.22)",
  },
  half: {
    flex: 1,
    height: "100%",
    flexDirection: "row",
    alignItems: "center",
    justifyContent: "center",
    gap: indent.s,
  },
  divider: { width: border.normal, height: 20, backgroundColor: color.GRAY_BORDER },
  icon: { color: color.MAIN },
  picture: { width: 18, height: 18 },
  dot: { top: -4, right: -5 },
  text: { fontSize: fontSize.medium, fontWeight: fontWeight.medium, color: color.TEXT },
})) satisfies StyleFactory;
