export { UserPermission, UserPermissions, UserPermissionsService } from "./UserPermissionsService";
