import { BindComponent } from "@/library/screens";
import { placeholder } from "../Placeholder";
import { INFOCAR_CLOSE } from "./types";

export default BindComponent(placeholder("infocar", INFOCAR_CLOSE));
