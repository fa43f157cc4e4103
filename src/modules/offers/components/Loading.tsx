import { type StyleFactory, useStyles } from "@/library/theme";
import { ActivityIndicator } from "@/library/UI/ActivityIndicator";
import { View } from "@/library/UI/View";

export function Loading() {
  const styles = useStyles(createStyles);
  return (
    <View style={styles.middle}>
      <ActivityIndicator size="large" />
    </View>
  );
}

const createStyles = (() => ({
  middle: { flex: 1, alignItems: "center", justifyContent: "center" },
})) satisfies StyleFactory;
