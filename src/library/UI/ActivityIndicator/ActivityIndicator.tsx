import { ActivityIndicator as Spinner, type ActivityIndicatorProps as SpinnerProps } from "react-native";

export function ActivityIndicator(props: SpinnerProps) {
  return <Spinner {...props} />;
}
