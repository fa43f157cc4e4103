export { Insure, type InsureProps } from "./Insure";
