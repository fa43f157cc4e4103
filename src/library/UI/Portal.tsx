import { Fragment, type ReactNode, useEffect, useId, useLayoutEffect, useSyncExternalStore } from "react";
import { createListeners } from "@/platform/listeners";

/** What to draw, by the name of its host. */
const contents = new Map<string, ReadonlyMap<string, ReactNode>>();
const hosts: string[] = [];
const changes = createListeners<void>();
const nothing: ReadonlyMap<string, ReactNode> = new Map();

function put(name: string, id: string, content?: ReactNode): void {
  const next = new Map(contents.get(name));
  if (content === undefined) next.delete(id);
  else next.set(id, content);
  if (next.size > 0) contents.set(name, next);
  else contents.delete(name);
  changes.emit();
}

export const hasPortalHost = (name: string) => hosts.includes(name);

/** Draws its children in the host of that name. */
export function Portal({ name, children }: { name: string; children: ReactNode }) {
  const id = useId();
  useLayoutEffect(() => put(name, id, children), [name, id, children]);
  useEffect(() => () => put(name, id), [name, id]);
  return null;
}

export function PortalHost({ name }: { name: string }) {
  useEffect(() => {
    hosts.push(name);
    return () => void hosts.splice(hosts.indexOf(name), 1);
  }, [name]);
  const shown = useSyncExternalStore(changes.add, () => contents.get(name) ?? nothing);
  return [...shown].map(([id, content]) => <Fragment key={id}>{content}</Fragment>);
}
