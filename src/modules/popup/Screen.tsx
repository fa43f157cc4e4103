import { BindComponent } from "@/library/screens";
import { placeholder } from "../Placeholder";
import { POPUP_CLOSE } from "./types";

export default BindComponent(placeholder("popup", POPUP_CLOSE));
