export { Performance, PerformanceService } from "./PerformanceService";
