export { SequenceLooper, type SequenceLooperProps } from "./SequenceLooper";
