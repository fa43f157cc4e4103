import { BindComponent } from "@/library/screens";
import { placeholder } from "../Placeholder";
import { ADSUBMISSION_CLOSE } from "./types";

export default BindComponent(placeholder("adsubmission", ADSUBMISSION_CLOSE));
