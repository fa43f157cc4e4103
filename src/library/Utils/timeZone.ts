import timezone from "dayjs/plugin/timezone";
import utc from "dayjs/plugin/utc";
import { dayjs } from "./dates";

dayjs.extend(utc);
dayjs.extend(timezone);

/** `timeZone.guess()` asks the device afresh for the name of its zone. */
export const timeZone = dayjs.tz;
