import { useEffect, useRef } from "react";
import { tell } from "@/platform/tell";

/** A text that changes again sooner, as a figure does that is being dragged, isn't worth telling. */
const SETTLED_MS = 700;

interface ToldProps {
  /** Nothing while it isn't known yet. */
  text?: string;
  /** The first text has been there all along: only what it becomes is news. */
  onlyChanges?: boolean;
}

/** Tells a text to those who can't see the screen, when it appears and when it changes. Nothing of it is seen. */
export function Told({ text, onlyChanges = false }: ToldProps) {
  const known = useRef<string>(undefined);
  useEffect(() => {
    if (!text || text === known.current) return;
    if (onlyChanges && known.current === undefined) {
      known.current = text;
      return;
    }
    const timer = setTimeout(() => {
      known.current = text;
      tell(text);
    }, SETTLED_MS);
    return () => clearTimeout(timer);
  }, [text, onlyChanges]);
  return null;
}
