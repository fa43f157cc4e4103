import { createNavigatorFactory, TabRouter, useNavigationBuilder } from "@react-navigation/native";
import type { ReactNode } from "react";
import { fill, unseen } from "./Card.web";
import { TabBar } from "./TabBar";

function TabsView({ children }: { children: ReactNode }) {
  const { state, descriptors, render } = useNavigationBuilder(TabRouter, { children, backBehavior: "none" });
  return render(
    <div style={fill}>
      <div style={{ position: "relative", flex: 1 }}>
        {state.routes.map(({ key }, index) => (
          <div
            key={key}
            role="tabpanel"
            inert={index !== state.index}
            style={{ ...fill, ...(index === state.index ? undefined : unseen) }}
          >
            {descriptors[key]?.render()}
          </div>
        ))}
      </div>
      <TabBar selected={state.index} />
    </div>,
  );
}

export const Tabs = createNavigatorFactory(TabsView)();
