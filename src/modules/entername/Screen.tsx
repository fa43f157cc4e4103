import { BindComponent } from "@/library/screens";
import { placeholder } from "../Placeholder";
import { ENTER_NAME_CLOSE } from "./types";

export default BindComponent(placeholder("entername", ENTER_NAME_CLOSE));
