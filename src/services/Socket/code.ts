export { calls } from "./calls";
export { createTurbine } from "./turbine";
