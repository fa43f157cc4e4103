import { useState } from "react";
import { type StyleFactory, useStyles, useThemeColors } from "@/library/theme";
import { ActivityIndicator } from "@/library/UI/ActivityIndicator";
import { View } from "@/library/UI/View";
import { WebView } from "@/library/UI/WebView";

export function HiddenPage({ uri }: { uri: string }) {
  const styles = useStyles(createStyles);
  const colors = useThemeColors();
  const [isLoading, setLoading] = useState(false);
  return (
    <View style={styles.page}>
      <WebView
        source={{ uri }}
        style={styles.page}
        onLoadStart={() => setLoading(true)}
        onLoadEnd={() => setLoading(false)}
      />
      {isLoading ? (
        <View style={styles.spinner}>
          <ActivityIndicator size="large" color={colors.LOADING_COLOR_WEB} />
        </View>
      ) : null}
    </View>
  );
}

const createStyles = (() => ({
  page: { flex: 1 },
  spinner: { position: "absolute", top: 60, left: 0, right: 0, alignItems: "center", pointerEvents: "none" },
})) satisfies StyleFactory;
