import { BindComponent } from "@/library/screens";
import { placeholder } from "../Placeholder";
import { AD_LIST_CLOSE } from "./types";

export default BindComponent(placeholder("adList", AD_LIST_CLOSE));
