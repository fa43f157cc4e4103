import { createBottomTabNavigator } from "@react-navigation/bottom-tabs";
import type { ParamListBase } from "@react-navigation/native";
import type { ReactNode } from "react";
import { TabBar } from "./TabBar";

const { Navigator, Screen } = createBottomTabNavigator<ParamListBase>();

const TabsNavigator = ({ children }: { children: ReactNode }) => (
  <Navigator
    backBehavior="none"
    screenOptions={{ headerShown: false }}
    tabBar={({ state }) => <TabBar selected={state.index} />}
  >
    {children}
  </Navigator>
);

export const Tabs = { Navigator: TabsNavigator, Screen };
