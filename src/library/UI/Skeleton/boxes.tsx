/*
 * Draws boxes in the color and corner radius of the surrounding scope, unless a box has its own.
 * Both components get their look from `useLook`, and keep their content laid out but transparent,
 * so that it can still give the box its size. Neither reads `enabled`: the caller decides whether
 * a box is wanted.
 */
import { Text, type TextProps, View, type ViewProps, type ViewStyle } from "react-native";
import { NO_BREAK_SPACE } from "@/library/Utils/numbers";
import { useSkeleton } from "./scope";

interface Look {
  backgroundColor?: string | null;
  borderRadius?: number | null;
}

function useLook({ backgroundColor, borderRadius }: Look): ViewStyle {
  const scope = useSkeleton();
  return {
    backgroundColor: backgroundColor ?? scope.backgroundColor,
    borderRadius: borderRadius ?? scope.borderRadius,
  };
}

interface SkeletonViewProps extends ViewProps, Look {
  width?: ViewStyle["width"] | null;
  height?: ViewStyle["height"] | null;
}

export function SkeletonView({
  width,
  height,
  backgroundColor,
  borderRadius,
  style,
  children,
  ...rest
}: SkeletonViewProps) {
  const look = useLook({ backgroundColor, borderRadius });
  const size: ViewStyle = {};
  // Null and undefined set no key, so that a width from `style` holds although `size` comes last
  // in the list; 0 is kept.
  if (width !== undefined && width !== null) size.width = width;
  if (height !== undefined && height !== null) size.height = height;
  return (
    <View {...rest} style={[style, look, size]}>
      {children && <View style={hidden}>{children}</View>}
    </View>
  );
}

const hidden = { opacity: 0 };

/** A box of the size that the text would take; a line high where there is none yet. */
export function SkeletonText({ backgroundColor, borderRadius, style, children, ...rest }: TextProps & Look) {
  return (
    <View style={useLook({ backgroundColor, borderRadius })}>
      <Text {...rest} style={[style, hidden]}>
        {children || NO_BREAK_SPACE}
      </Text>
    </View>
  );
}
