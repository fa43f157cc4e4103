export { FirstCategory, OtherCategories } from "./Categories";
