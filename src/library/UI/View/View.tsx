import {
  Keyboard,
  KeyboardAvoidingView,
  View as PlainView,
  TouchableWithoutFeedback,
  type ViewStyle,
} from "react-native";
import { SafeAreaView } from "react-native-safe-area-context";
import { Theme } from "@/library/theme";
import { isTextField } from "@/platform/isTextField";
import { Platform } from "@/services/Platform";
import { testLabel } from "../testLabel";
import { CollapsibleView } from "./CollapsibleView";
import { LateView } from "./LateView";
import type { KitViewProps } from "./types";
import { WaveHorizontal } from "./WaveHorizontal";
import { WaveView } from "./WaveView";

/** Only an iPhone has areas that content must keep out of. */
const SafeArea = process.env.EXPO_OS === "ios" ? SafeAreaView : PlainView;

type Bars = Pick<KitViewProps, "statusBar" | "topBar" | "topBarMargin" | "navBar" | "statusBarIos" | "topBarIos">;

function roomForBars(bars: Bars): ViewStyle | undefined {
  const { statusBarHeight = 0, topBarHeight = 0, bottomTabsHeight = 0 } = Theme.theme.constants ?? {};
  const top = statusBarHeight + topBarHeight;
  if (!Platform.PlatformType.isAndroid) {
    if (bars.topBarIos) return { paddingTop: top };
    return bars.statusBarIos ? { paddingTop: statusBarHeight } : undefined;
  }
  if (bars.navBar) return { marginBottom: bottomTabsHeight };
  if (bars.topBar) return { paddingTop: top };
  if (bars.statusBar) return { paddingTop: statusBarHeight };
  return bars.topBarMargin ? { marginTop: top } : undefined;
}

export function View({
  accessibilityLabel,
  statusBar,
  topBar,
  topBarMargin,
  navBar,
  statusBarIos,
  topBarIos,
  pressDismissKeyboard,
  safeArea,
  isKeyboardAdjusting,
  late,
  wave,
  collaps,
  horizontal,
  pointerEvents,
  style,
  ...given
}: KitViewProps) {
  // The bars' sizes may change between two renders with the same properties.
  "use no memo";
  const room = roomForBars({ statusBar, topBar, topBarMargin, navBar, statusBarIos, topBarIos });
  const props = {
    ...given,
    ...testLabel(accessibilityLabel),
    style: room || pointerEvents ? [style, room, pointerEvents && { pointerEvents }] : style,
  };

  if (pressDismissKeyboard) {
    return (
      <TouchableWithoutFeedback
        accessible={false}
        focusable={false}
        onPress={({ target }) => isTextField(target) || Keyboard.dismiss()}
      >
        <PlainView {...props} />
      </TouchableWithoutFeedback>
    );
  }
  if (safeArea || (topBarIos && !Platform.PlatformType.isAndroid)) return <SafeArea {...props} />;
  if (isKeyboardAdjusting) {
    const { ref: _none, ...rest } = props;
    return <KeyboardAvoidingView behavior={Platform.PlatformType.isIos ? "padding" : undefined} {...rest} />;
  }
  if (late) return <LateView {...props} />;
  if (wave) return horizontal ? <WaveHorizontal {...props} /> : <WaveView {...props} />;
  if (collaps) return <CollapsibleView {...props} />;
  return <PlainView {...props} />;
}
