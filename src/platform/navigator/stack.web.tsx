import {
  createNavigatorFactory,
  type ParamListBase,
  type StackNavigationState,
  StackRouter,
  useNavigationBuilder,
} from "@react-navigation/native";
import { type ReactNode, useRef, useState } from "react";
import { Card, fill } from "./Card.web";
import { enter } from "./enter.web";
import { optionsOf, type Screens, useScreens } from "./model";
import { screenKeyOf } from "./tree";

type Route = StackNavigationState<ParamListBase>["routes"][number];

function isSeeThrough(opened: Screens, { params }: Route): boolean {
  const key = screenKeyOf(params);
  return (
    key !== undefined &&
    opened.screens[key]?.kind === "modal" &&
    optionsOf(opened, key).layout?.componentBackgroundColor === "transparent"
  );
}

/** The index of the lowest screen that is visible when `top` is in front: it may shine through transparent modals. */
function firstSeen(opened: Screens, routes: Route[], top: number): number {
  let index = top;
  for (let route = routes[index]; index > 0 && route && isSeeThrough(opened, route); route = routes[index]) index -= 1;
  return index;
}

function StackView({ children }: { children: ReactNode }) {
  const { state, descriptors, render } = useNavigationBuilder(StackRouter, { children });
  return render(<Layers routes={state.routes} descriptors={descriptors} />);
}

interface LayersProps {
  routes: Route[];
  descriptors: Record<string, { render(): ReactNode }>;
}

function Layers({ routes, descriptors }: LayersProps) {
  const opened = useScreens();
  const front = routes.length - 1;
  const frontKey = routes[front]?.key ?? "";
  // The previous screen stays visible until the new one has been animated in.
  const [settledKey, setSettledKey] = useState(frontKey);
  const settled = routes.findIndex(({ key }) => key === settledKey);
  const seenFrom = Math.min(firstSeen(opened, routes, front), settled < 0 ? front : firstSeen(opened, routes, settled));

  const newest = useRef("");
  const bringIn = async (layer: Element, key: string, isNew: boolean, screen: string | undefined) => {
    newest.current = key;
    const isModal = screen !== undefined && opened.screens[screen]?.kind === "modal";
    // What lay below a closed screen is in its place.
    if (isNew) await enter(layer, isModal ? "modal" : "push", optionsOf(opened, screen));
    if (newest.current === key) setSettledKey(key);
  };

  return (
    <div style={fill}>
      {routes.map((route, index) => {
        const key = screenKeyOf(route.params);
        const { layout } = optionsOf(opened, key);
        return (
          <Card
            key={route.key}
            isInFront={index === front}
            isSeen={index >= seenFrom}
            isFirst={index === 0}
            onFront={(layer, isNew) => bringIn(layer, route.key, isNew, key)}
            background={layout?.componentBackgroundColor ?? layout?.backgroundColor}
          >
            {descriptors[route.key]?.render()}
          </Card>
        );
      })}
    </div>
  );
}

export const Stack = createNavigatorFactory(StackView)();
