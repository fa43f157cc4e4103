import { sends } from "@/feature";
import type { ScreenOptions } from "@/platform/navigator/types";
import { INFO_OPEN } from "../types";

interface Notice {
  mod: string;
  option?: ScreenOptions;
  [parameter: string]: unknown;
}

export const onOpenInfo = sends(INFO_OPEN, ({ mod, option, ...params }: Notice) => ({ mod, option, params }));
