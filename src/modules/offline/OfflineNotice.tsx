import { I } from "@/library/I";
import { BindComponent } from "@/library/screens";
import { type StyleFactory, Theme, useStyles } from "@/library/theme";
import { ErrorBubble } from "@/library/UI/ErrorBubble";
import { View } from "@/library/UI/View";

/** Below the header, whose title or logo stays readable. */
function Notice() {
  const styles = useStyles(createStyles);
  return (
    <View pointerEvents="none" style={styles.belowHeader}>
      <ErrorBubble text={I.text("Отсутствует интернет-соединение")} />
    </View>
  );
}

const createStyles = (() => ({
  belowHeader: { marginTop: Theme.theme.constants?.topBarHeight },
})) satisfies StyleFactory;

export const OfflineNotice = BindComponent(Notice, { isBack: false });
