import { exportPhones, handOver } from "./command";

handOver(exportPhones);
