import { View } from "react-native";
import { useSelector } from "react-redux";
import { type StyleFactory, useStyles } from "@/library/theme";
import { AdComment } from "@/library/UI/AdComment";
import { slAdInfoReviewAd } from "@/store/selectors/cars/review";

/** What the moderators want changed before the user's ad is published. */
export function AdReviewRow() {
  const styles = useStyles(createStyles);
  const review = useSelector(slAdInfoReviewAd);
  if (!review.isShown) return null;
  return (
    <View style={styles.aside}>
      <AdComment adInfo={review} messageContainerStyle={styles.message} />
    </View>
  );
}

const createStyles = (({ simple: { borderRadius, indent } }) => ({
  aside: { marginHorizontal: indent.l },
  message: { borderRadius: borderRadius.l },
})) satisfies StyleFactory;
