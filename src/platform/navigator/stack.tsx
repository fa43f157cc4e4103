import type { ParamListBase, RouteProp } from "@react-navigation/native";
import { createNativeStackNavigator, type NativeStackNavigationOptions } from "@react-navigation/native-stack";
import { type ReactElement, type ReactNode, use, useState } from "react";
import { Platform, StyleSheet, useWindowDimensions, View } from "react-native";
import { SafeAreaInsetsContext } from "react-native-safe-area-context";
import { ModalTop } from "../keyboardRoom";
import { emitLater } from "./events";
import { getModel, type OpenScreen, optionsOf, type Screens, useScreens } from "./model";
import { followRouter } from "./navigator";
import { screenKeyOf } from "./tree";
import type { ScreenOptions } from "./types";

const PRESENTATIONS = {
  default: "modal",
  fullScreen: "fullScreenModal",
  overCurrentContext: "transparentModal",
  overFullScreen: "transparentModal",
} as const;

function animationOf({ modalTransitionStyle, animations }: ScreenOptions, isModal: boolean) {
  const transition = isModal ? animations?.showModal : animations?.push;
  if (transition?.enabled === false) return { animation: "none" } as const;
  if (transition?.alpha || modalTransitionStyle === "crossDissolve") {
    return { animation: "fade", animationDuration: transition?.alpha?.duration } as const;
  }
  return { animation: isModal ? "slide_from_bottom" : "default" } as const;
}

/**
 * iOS keeps its modals above all that is pushed, also later, and closes those that lie over a closing one. So only what
 * has to be a modal is one there, with what opens over it. The others are pages that slide in from below.
 */
function presentationOf(screen: OpenScreen | undefined, { modalPresentationStyle = "default" }: ScreenOptions) {
  const isModal = screen?.kind === "modal";
  if (Platform.OS === "ios" ? !screen?.isRaised : !isModal) return "card";
  return isModal ? PRESENTATIONS[modalPresentationStyle] : "fullScreenModal";
}

function nativeOptions(opened: Screens, { params }: RouteProp<ParamListBase>): NativeStackNavigationOptions {
  const key = screenKeyOf(params);
  const options = optionsOf(opened, key);
  const screen = key === undefined ? undefined : opened.screens[key];
  const isModal = screen?.kind === "modal";
  const { layout } = options;
  return {
    headerShown: false,
    presentation: presentationOf(screen, options),
    // Newer iPhones would go back by a swipe from anywhere: whoever moves a slider to the right would leave the screen.
    fullScreenGestureEnabled: false,
    gestureEnabled: isModal ? screen.isRaised && options.modal?.swipeToDismiss !== false : options.popGesture !== false,
    // Not "all": Android would turn the screen also for users who have locked it.
    orientation: layout?.orientation?.includes("landscape") ? "default" : "portrait_up",
    navigationBarColor: options.navigationBar?.backgroundColor,
    contentStyle: { backgroundColor: layout?.componentBackgroundColor ?? layout?.backgroundColor },
    ...animationOf(options, isModal),
  };
}

/** iOS reports a swipe on a modal that can't be dismissed like any other cancelled gesture. */
function reportRefusedSwipe({ params }: RouteProp<ParamListBase>): void {
  const model = getModel();
  const key = screenKeyOf(params);
  const screen = key === undefined ? undefined : model.screens[key];
  if (screen?.kind === "modal" && optionsOf(model, key).modal?.swipeToDismiss === false) {
    emitLater("modalAttemptedToDismiss", { componentId: screen.id });
  }
}

const ScreenLayout = ({ options, children }: { options: NativeStackNavigationOptions; children: ReactElement }) =>
  Platform.OS === "ios" && options.presentation === "modal" ? <Card>{children}</Card> : children;

/** iOS shows such a modal as a card that begins below the status bar. */
function Card({ children }: { children: ReactNode }) {
  const insets = use(SafeAreaInsetsContext);
  const { height } = useWindowDimensions();
  const [ownHeight, setOwnHeight] = useState(height);
  return (
    <SafeAreaInsetsContext value={insets && { ...insets, top: 0 }}>
      <ModalTop value={height - ownHeight}>
        <View style={styles.card} onLayout={({ nativeEvent }) => setOwnHeight(nativeEvent.layout.height)}>
          {children}
        </View>
      </ModalTop>
    </SafeAreaInsetsContext>
  );
}

const { Navigator, Screen } = createNativeStackNavigator<ParamListBase>();

function StackNavigator({ children }: { children: ReactNode }) {
  const opened = useScreens();
  return (
    <Navigator
      screenOptions={({ route }) => nativeOptions(opened, route)}
      screenLayout={ScreenLayout}
      screenListeners={({ route }) => ({
        // A swiped screen is to find itself closed when it ends, as one does that the app has closed.
        beforeRemove: () => queueMicrotask(followRouter),
        gestureCancel: () => reportRefusedSwipe(route),
      })}
    >
      {children}
    </Navigator>
  );
}

export const Stack = { Navigator: StackNavigator, Screen };

const styles = StyleSheet.create({ card: { flex: 1 } });
