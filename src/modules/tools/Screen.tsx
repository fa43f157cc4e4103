import { BindComponent } from "@/library/screens";
import { placeholder } from "../Placeholder";
import { TOOLS_CLOSE } from "./types";

export default BindComponent(placeholder("tools", TOOLS_CLOSE));
