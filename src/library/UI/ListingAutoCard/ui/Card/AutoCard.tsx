export { MotionView as AutoCard } from "@/platform/MotionView";
