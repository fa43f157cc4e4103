import { type ComponentType, type ReactNode, useEffect, useEffectEvent, useRef, useState } from "react";
import { useBurstGuard } from "@/platform/BurstGuard";
import { useBackKey } from "@/platform/navigator/useBackKey";
import { StackLayers } from "@/platform/StackLayers";

/** Opens and closes the routes of a stack inside of a screen. `Routes` names each with its parameters. */
export interface InnerStackOf<Routes extends object> {
  push<Name extends keyof Routes>(name: Name, params: Routes[Name]): void;
  pop(): void;
  popToTop(): void;
}

/** What the screen of a route gets. */
export type RouteProps<Routes extends object, Name extends keyof Routes> = Routes[Name] & {
  stack: InnerStackOf<Routes>;
};

interface Layer<Name> {
  key: string;
  name?: Name;
  content: ReactNode;
}

interface InnerStackProps<Routes extends object> {
  screens: { readonly [Name in keyof Routes]: ComponentType<RouteProps<Routes, Name>> };
  /** The name of the route that is in front now; nothing for the first one. */
  onMove?(name: keyof Routes | undefined): void;
  /** The back key, when only the first route is open. */
  onBack(): void;
  /** The first route. */
  children(stack: InnerStackOf<Routes>): ReactNode;
}

/** Screens that belong to one screen and share its life, such as the lists that a form opens. */
export function InnerStack<Routes extends object>({ screens, onMove, onBack, children }: InnerStackProps<Routes>) {
  const [opened, setOpened] = useState<readonly Layer<keyof Routes>[]>([]);
  const [stack] = useState((): InnerStackOf<Routes> => {
    let count = 0;
    return {
      push(name, params) {
        const Route: ComponentType<RouteProps<Routes, typeof name>> = screens[name];
        count += 1;
        const layer = { key: `${String(name)}${count}`, name, content: <Route {...params} stack={stack} /> };
        // Two quick presses open a route once.
        setOpened((layers) => (layers.some((other) => other.name === name) ? layers : [...layers, layer]));
      },
      pop: () => setOpened((layers) => layers.slice(0, -1)),
      popToTop: () => setOpened([]),
    };
  });

  const front = opened.at(-1);
  const tellMove = useEffectEvent(() => onMove?.(front?.name));
  const isNew = useRef(true);
  const frontKey = front?.key;
  // biome-ignore lint/correctness/useExhaustiveDependencies: each change of what is in front is a move
  useEffect(() => {
    if (!isNew.current) tellMove();
    isNew.current = false;
  }, [frontKey]);
  useBurstGuard(frontKey ?? "first");
  useBackKey(() => {
    if (front) stack.pop();
    else onBack();
    return true;
  });

  return <StackLayers layers={[{ key: "first", content: children(stack) }, ...opened]} onSwipedAway={stack.pop} />;
}
