export { AnimatedBottomSheet, type AnimatedBottomSheetProps, type BottomSheetHandle } from "./AnimatedBottomSheet";
