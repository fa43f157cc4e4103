import { createNavigatorFactory, TabRouter, useNavigationBuilder } from "@react-navigation/native";
import { type ReactNode, useState } from "react";
import { fill, unseen } from "./Card.web";
import { TabBar } from "./TabBar";

function TabsView({ children }: { children: ReactNode }) {
  const { state, descriptors, render } = useNavigationBuilder(TabRouter, { children, backBehavior: "none" });
  const selected = state.routes[state.index]?.key ?? "";
  const [visited, setVisited] = useState([selected]);
  if (!visited.includes(selected)) setVisited([...visited, selected]);
  return render(
    <div style={fill}>
      <div style={{ position: "relative", flex: 1 }}>
        {visited.map((key) => (
          <div
            key={key}
            role="tabpanel"
            inert={key !== selected}
            style={{ ...fill, ...(key === selected ? undefined : unseen) }}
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
