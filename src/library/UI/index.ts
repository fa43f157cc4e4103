export { ActivityIndicator } from "./ActivityIndicator";
export { Button } from "./Button";
export { Image } from "./Image";
export { LinearGradient } from "./LinearGradient";
export { Text } from "./Text";
export { View } from "./View";
