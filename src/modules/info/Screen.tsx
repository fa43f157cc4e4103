import { BindComponent } from "@/library/screens";
import { placeholder } from "../Placeholder";
import { INFO_CLOSE } from "./types";

export default BindComponent(placeholder("info", INFO_CLOSE));
