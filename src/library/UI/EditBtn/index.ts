export { EditBtn, type EditBtnProps } from "./EditBtn";
