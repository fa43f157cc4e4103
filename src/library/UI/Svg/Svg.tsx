import type { ComponentType } from "react";
import type { SvgProps } from "@/platform/svg";

interface Props {
  source: ComponentType<Pick<SvgProps, "style">>;
  style?: SvgProps["style"];
}

export function Svg({ source: Source, style }: Props) {
  return <Source style={style} />;
}
