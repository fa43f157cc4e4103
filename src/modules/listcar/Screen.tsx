import { BindComponent } from "@/library/screens";
import { placeholder } from "../Placeholder";
import { LISTCAR_CLOSE } from "./types";

export default BindComponent(placeholder("listcar", LISTCAR_CLOSE));
