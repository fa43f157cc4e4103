import { BindComponent } from "@/library/screens";
import { placeholder } from "../Placeholder";
import { TOAST_CLOSE } from "./types";

export default BindComponent(placeholder("toast", TOAST_CLOSE));
