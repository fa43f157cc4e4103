import { BindComponent } from "@/library/screens";
import { placeholder } from "../Placeholder";
import { TESLA_CLOSE } from "./types";

export default BindComponent(placeholder("tesla", TESLA_CLOSE));
