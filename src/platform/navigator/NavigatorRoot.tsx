import {
  BaseNavigationContainer,
  createNavigationContainerRef,
  DefaultTheme,
  LinkingContext,
  type ParamListBase,
  type RouteProp,
} from "@react-navigation/native";
import { useEffect } from "react";
import { initialWindowMetrics, SafeAreaProvider } from "react-native-safe-area-context";
import { BurstGuard } from "../BurstGuard";
import { AppContainer, OverlayContainer, ScreensContainer, SystemBars } from "./containers";
import { reportLaunch } from "./events";
import { letsTouchesPass, optionsOf, useFromModel, useModel } from "./model";
import { attachRouter, detachRouter, followRouter } from "./navigator";
import { ScreenHost } from "./ScreenHost";
import { Stack } from "./stack";
import { AboveTabBar } from "./TabBar";
import { Tabs } from "./tabs";
import { frontScreen, SCREEN_ROUTE, screenKeyOf, TABS_ROUTE } from "./tree";

const router = createNavigationContainerRef<ParamListBase>();

/** The app handles links itself. */
const NO_LINKS = { options: undefined };
/** Phones measure these before anything is rendered. In a browser there are no insets to wait for. */
const METRICS = initialWindowMetrics ?? {
  frame: { x: 0, y: 0, width: 0, height: 0 },
  insets: { top: 0, right: 0, bottom: 0, left: 0 },
};

let mounts = 0;

/** The root component of the app. Renders nothing until a root layout is set. */
export function NavigatorRoot() {
  const layoutCount = useFromModel((model) => model.layoutCount);
  const layout = useFromModel((model) => model.layout);
  const overlays = useFromModel((model) => model.overlays);
  useEffect(() => {
    mounts += 1;
    const mount = mounts;
    if (mount > 1) reportLaunch();
    return () => {
      if (mount === mounts) detachRouter();
    };
  }, []);
  if (!layout) return null;
  return (
    <SafeAreaProvider initialMetrics={METRICS}>
      <AppContainer>
        <BurstGuard>
          <ScreensContainer>
            <LinkingContext.Provider value={NO_LINKS}>
              <BaseNavigationContainer
                key={layoutCount}
                ref={router}
                theme={DefaultTheme}
                onReady={() => attachRouter(router)}
                onStateChange={followRouter}
              >
                <Stack.Navigator>
                  <Stack.Screen name={TABS_ROUTE} component={TabsScreen} />
                  <Stack.Screen name={SCREEN_ROUTE} component={OpenedScreen} />
                </Stack.Navigator>
              </BaseNavigationContainer>
            </LinkingContext.Provider>
          </ScreensContainer>
          {overlays.map((key) => (
            <OverlayContainer key={key} screenKey={key}>
              <ScreenHost screenKey={key} />
            </OverlayContainer>
          ))}
        </BurstGuard>
      </AppContainer>
      <Bars />
    </SafeAreaProvider>
  );
}

/**
 * The newest dialog with options for the status bar decides how it looks, else the screen in front. What is shown beside
 * the screens, such as a toast, lies on their background: light text on it could not be read.
 */
function Bars() {
  const model = useModel();
  const { tree, screens, overlays, defaults } = model;
  const overlay = overlays.findLast((key) => screens[key]?.options.statusBar && !letsTouchesPass(model, key));
  const options = optionsOf(model, overlay ?? (tree ? frontScreen(tree) : undefined));
  return <SystemBars statusBar={{ ...defaults.statusBar, ...options.statusBar }} />;
}

function TabsScreen() {
  const layout = useFromModel((model) => model.layout);
  return (
    <Tabs.Navigator>
      {layout?.tabs.stacks.map(({ id }) => (
        <Tabs.Screen key={id} name={id} component={TabStackScreen} />
      ))}
    </Tabs.Navigator>
  );
}

function TabStackScreen({ route }: { route: RouteProp<ParamListBase> }) {
  const tab = useFromModel(({ layout }) => layout?.tabs.stacks.findIndex(({ id }) => id === route.name) ?? 0);
  const root = useFromModel(({ roots }) => roots[route.name]);
  return (
    <AboveTabBar tab={tab}>
      <Stack.Navigator>
        <Stack.Screen name={SCREEN_ROUTE} component={OpenedScreen} initialParams={{ screen: root }} />
      </Stack.Navigator>
    </AboveTabBar>
  );
}

function OpenedScreen({ route }: { route: RouteProp<ParamListBase> }) {
  const key = screenKeyOf(route.params);
  return key === undefined ? null : <ScreenHost screenKey={key} />;
}
