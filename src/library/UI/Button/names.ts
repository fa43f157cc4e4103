import { Children, isValidElement, type ReactNode, useEffect } from "react";
import { View as PlainView } from "react-native";
import { log } from "@/library/log";
import { Platform } from "@/services/Platform";
import { Image } from "../Image";
import { View } from "../View";
import type { ButtonProps } from "./Button";

interface Shown {
  "aria-label"?: string;
  children?: ReactNode;
}

/** Whether there is nothing to read out. What components other than views and pictures show isn't known here. */
function isSilent(child: ReactNode): boolean {
  if (!isValidElement<Shown>(child)) return false;
  const { type, props } = child;
  if (type === Image) return !props["aria-label"];
  return (type === View || type === PlainView) && Children.toArray(props.children).every(isSilent);
}

/** Whether a button shows nothing but pictures and has no name. */
export function isPictureAlone({ text, role, children, ...rest }: Omit<ButtonProps, "accessibilityLabel">): boolean {
  const shown = Children.toArray(children);
  return !text && !rest["aria-label"] && role !== "none" && shown.length > 0 && shown.every(isSilent);
}

/** Debug builds tell of buttons that screen readers can't name. */
export function useNameCheck(isNameless: boolean, testLabel: unknown): void {
  const isWrong = isNameless && Platform.BuildType.isDev;
  useEffect(() => {
    if (isWrong) log.warn("@ui", "A button without a text needs an aria-label:", testLabel);
  }, [isWrong, testLabel]);
}
