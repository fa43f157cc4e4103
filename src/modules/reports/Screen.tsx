import { BindComponent } from "@/library/screens";
import { placeholder } from "../Placeholder";
import { REPORTS_CLOSE } from "./types";

export default BindComponent(placeholder("reports", REPORTS_CLOSE));
