import { Fragment, type ReactNode, useEffect, useId, useLayoutEffect, useSyncExternalStore } from "react";

/** What is to be drawn, by the name of its place. */
const places = new Map<string, ReadonlyMap<string, ReactNode>>();
const listeners = new Set<() => void>();
const nothing: ReadonlyMap<string, ReactNode> = new Map();

function put(name: string, id: string, content?: ReactNode): void {
  const next = new Map(places.get(name));
  if (content === undefined) next.delete(id);
  else next.set(id, content);
  places.set(name, next);
  for (const tell of listeners) tell();
}

const listen = (tell: () => void) => {
  listeners.add(tell);
  return () => void listeners.delete(tell);
};

/** Draws its children in the host of that name. */
export function Portal({ name, children }: { name: string; children: ReactNode }) {
  const id = useId();
  useLayoutEffect(() => put(name, id, children), [name, id, children]);
  useEffect(() => () => put(name, id), [name, id]);
  return null;
}

export function PortalHost({ name }: { name: string }) {
  const contents = useSyncExternalStore(listen, () => places.get(name) ?? nothing);
  return [...contents].map(([id, content]) => <Fragment key={id}>{content}</Fragment>);
}
