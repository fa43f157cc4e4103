export { Categories } from "./Categories";
