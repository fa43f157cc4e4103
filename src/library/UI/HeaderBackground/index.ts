export { HeaderBackground } from "./HeaderBackground";
