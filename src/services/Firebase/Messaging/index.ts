export { Messaging } from "./Messaging";
