import { createContext, type ReactNode, useContext } from "react";
import { View as PlainView, Text, type TextProps, type ViewProps, type ViewStyle } from "react-native";
import { colors } from "@/library/theme";
import { NO_BREAK_SPACE } from "@/library/Utils/numbers";
import { View } from "./View";

interface SkeletonParams {
  backgroundColor: string;
  borderRadius: number;
  /** Show placeholders instead of the content. */
  enabled: boolean;
}

export const defaultSkeletonParams: SkeletonParams = {
  backgroundColor: colors.GRAY_LIGHT,
  borderRadius: 4,
  enabled: false,
};

export const SkeletonContext = createContext(defaultSkeletonParams);

export const useSkeleton = (): SkeletonParams => useContext(SkeletonContext);

export interface SkeletonProps {
  enabled?: boolean | null;
  backgroundColor?: string | null;
  borderRadius?: number | null;
  /** Colour of the sweeping highlight. */
  waveColor?: string;
  children?: ReactNode;
}

function Scope({ enabled, backgroundColor, borderRadius, waveColor, children }: SkeletonProps) {
  const params = {
    enabled: enabled ?? defaultSkeletonParams.enabled,
    backgroundColor: backgroundColor ?? defaultSkeletonParams.backgroundColor,
    borderRadius: borderRadius ?? defaultSkeletonParams.borderRadius,
  };
  return (
    <SkeletonContext value={params}>
      <View wave={params.enabled} horizontal color={waveColor}>
        {children}
      </View>
    </SkeletonContext>
  );
}

/** A context for loading states: components in it ask `useSkeleton` whether to draw placeholders. */
export const Skeleton = Object.assign(Scope, { View: SkeletonView, Text: SkeletonText });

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

function SkeletonView({ width, height, backgroundColor, borderRadius, style, children, ...rest }: SkeletonViewProps) {
  const look = useLook({ backgroundColor, borderRadius });
  const size: ViewStyle = {};
  if (width !== undefined && width !== null) size.width = width;
  if (height !== undefined && height !== null) size.height = height;
  return (
    <PlainView {...rest} style={[style, look, size]}>
      {children && <PlainView style={hidden}>{children}</PlainView>}
    </PlainView>
  );
}

const hidden = { opacity: 0 };

/** A box as large as its text, or one line high without a text. */
function SkeletonText({ backgroundColor, borderRadius, style, children, ...rest }: TextProps & Look) {
  return (
    <PlainView style={useLook({ backgroundColor, borderRadius })}>
      <Text {...rest} style={[style, hidden]}>
        {children || NO_BREAK_SPACE}
      </Text>
    </PlainView>
  );
}
