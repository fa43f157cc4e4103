export { hasPortalHost, Portal, PortalHost } from "./Portal";
