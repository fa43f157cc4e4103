import { useEffect } from "react";
import { tell } from "@/platform/tell";

/** A text that changes again sooner, as a figure does that is being dragged, isn't worth telling. */
const SETTLED_MS = 700;

/** Tells a text to those who can't see the screen, when it appears and when it changes. Nothing of it is seen. */
export function Told({ text }: { text: string }) {
  useEffect(() => {
    if (!text.trim()) return;
    const timer = setTimeout(() => tell(text), SETTLED_MS);
    return () => clearTimeout(timer);
  }, [text]);
  return null;
}
