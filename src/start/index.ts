export { initModules } from "./modules";
export { registerPushBackgroundHandler, runApp } from "./runApp";
export { initServices, initSimpleServices } from "./services";
