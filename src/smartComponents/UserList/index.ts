export { NotLoaded } from "./NotLoaded";
export { UserList } from "./UserList";
export { useUserList } from "./useUserList";
