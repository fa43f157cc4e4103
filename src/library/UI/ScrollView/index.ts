export { type KitScrollViewProps, type ScrollHandle, ScrollView } from "./ScrollView";
