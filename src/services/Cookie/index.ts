export { Cookie, CookieName, type CookieNameValue, CookieService } from "./CookieService";
