export { CarVeloraFlyer } from "./CarVeloraFlyer";
