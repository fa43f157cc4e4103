import { useSyncExternalStore } from "react";
import { I } from "@/library/I";
import { BindComponent } from "@/library/screens";
import { type StyleFactory, Theme, useStyles } from "@/library/theme";
import { ErrorBubble } from "@/library/UI/ErrorBubble";
import { View } from "@/library/UI/View";
import { navigator } from "@/platform/navigator";
import { Navigation } from "@/services/Navigation";

/** These show the state of their own connection. */
const WITHOUT_NOTICE = ["chat", "listchat"];

export const isNoticeWanted = (): boolean => !WITHOUT_NOTICE.includes(Navigation.getTargetScreen());

function followScreens(update: () => void) {
  const ends = (["componentDidAppear", "componentClosed", "modalDismissed"] as const).map((event) =>
    navigator.on(event, update),
  );
  return () => {
    for (const end of ends) end();
  };
}

/** Below the header, whose title or logo stays readable. */
function Notice() {
  const styles = useStyles(createStyles);
  if (!useSyncExternalStore(followScreens, isNoticeWanted)) return null;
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
