import { BindComponent } from "@/library/screens";
import { placeholder } from "../Placeholder";
import { CAR_SELECTION_CLOSE } from "./types";

export default BindComponent(placeholder("carselection", CAR_SELECTION_CLOSE));
