export { ActivityIndicator } from "./ActivityIndicator";
