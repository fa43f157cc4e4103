import {
  BaseNavigationContainer,
  createNavigationContainerRef,
  DefaultTheme,
  LinkingContext,
  type ParamListBase,
  type RouteProp,
} from "@react-navigation/native";
import { createContext, useContext, useEffect, useState } from "react";
import { initialWindowMetrics, SafeAreaProvider } from "react-native-safe-area-context";
import { emitLater } from "./events";
import { Frame, OverlayFrame, ScreensFrame } from "./frames";
import { optionsOf, useModel } from "./model";
import { attachRouter, followRouter } from "./navigator";
import { ScreenHost } from "./ScreenHost";
import { SystemBars } from "./SystemBars";
import { Stack } from "./stack";
import { Tabs } from "./tabs";
import { frontScreen, SCREEN_ROUTE, screenKeyOf, TABS_ROUTE } from "./tree";

const router = createNavigationContainerRef<ParamListBase>();

/** The app has its own links and its own back key. */
const NO_LINKS = { options: undefined };
/** Measured before the first frame on phones; a browser window has no insets to wait for. */
const METRICS = initialWindowMetrics ?? {
  frame: { x: 0, y: 0, width: 0, height: 0 },
  insets: { top: 0, right: 0, bottom: 0, left: 0 },
};

let mounts = 0;

/** The app's one root component. Draws nothing until a root layout is set. */
export function NavigatorRoot() {
  const { run, layout, overlays } = useModel();
  useEffect(() => {
    mounts += 1;
    if (mounts > 1) emitLater("appLaunched", {});
  }, []);
  if (!layout) return null;
  return (
    <SafeAreaProvider initialMetrics={METRICS}>
      <Frame>
        <ScreensFrame>
          <LinkingContext.Provider value={NO_LINKS}>
            <BaseNavigationContainer
              key={run}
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
        </ScreensFrame>
        {overlays.map((key) => (
          <OverlayFrame key={key} screenKey={key}>
            <ScreenHost screenKey={key} />
          </OverlayFrame>
        ))}
      </Frame>
      <Bars />
    </SafeAreaProvider>
  );
}

/** The newest overlay that has a say decides, else the screen in front. */
function Bars() {
  const model = useModel();
  const { tree, screens, overlays, defaults } = model;
  const overlay = overlays.findLast((key) => screens[key]?.options.statusBar);
  const options = optionsOf(model, overlay ?? (tree ? frontScreen(tree) : undefined));
  return <SystemBars statusBar={{ ...defaults.statusBar, ...options.statusBar }} />;
}

function TabsScreen() {
  const { layout } = useModel();
  return (
    <Tabs.Navigator>
      {layout?.tabs.stacks.map(({ id }) => (
        <Tabs.Screen key={id} name={id} component={TabStackScreen} />
      ))}
    </Tabs.Navigator>
  );
}

const IsTabVisited = createContext(true);

/** A tab's stack stands from the start, so that screens can be pushed onto it; its content waits for the first visit. */
function TabStackScreen({ route }: { route: RouteProp<ParamListBase> }) {
  const { layout, roots, tree } = useModel();
  const isSelected = layout?.tabs.stacks[tree?.tabIndex ?? 0]?.id === route.name;
  const [isVisited, setIsVisited] = useState(isSelected);
  if (isSelected && !isVisited) setIsVisited(true);
  return (
    <IsTabVisited.Provider value={isVisited}>
      <Stack.Navigator>
        <Stack.Screen name={SCREEN_ROUTE} component={OpenedScreen} initialParams={{ screen: roots[route.name] }} />
      </Stack.Navigator>
    </IsTabVisited.Provider>
  );
}

function OpenedScreen({ route }: { route: RouteProp<ParamListBase> }) {
  const { roots } = useModel();
  const isTabVisited = useContext(IsTabVisited);
  const key = screenKeyOf(route.params);
  const isWaiting = !isTabVisited && key !== undefined && Object.values(roots).includes(key);
  return key === undefined || isWaiting ? null : <ScreenHost screenKey={key} />;
}
