import { type StyleFactory, useStyles } from "@/library/theme";
import { ActivityIndicator } from "@/library/UI/ActivityIndicator";
import { Screen } from "@/library/UI/Screen";
import { View } from "@/library/UI/View";
import { TITLE } from "./title";

export function Loading({ onClose }: { onClose(): void }) {
  const styles = useStyles(createStyles);
  return (
    <Screen isList title={TITLE} onBack={onClose}>
      <View style={styles.middle}>
        <ActivityIndicator size="large" />
      </View>
    </Screen>
  );
}

const createStyles = (() => ({
  middle: { flex: 1, alignItems: "center", justifyContent: "center" },
})) satisfies StyleFactory;
