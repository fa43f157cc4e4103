export { UserList } from "./UserList";
export { useUserList } from "./useUserList";
