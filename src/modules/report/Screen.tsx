import { BindComponent } from "@/library/screens";
import { placeholder } from "../Placeholder";
import { REPORT_CLOSE_BTN } from "./types";

export default BindComponent(placeholder("report", REPORT_CLOSE_BTN));
