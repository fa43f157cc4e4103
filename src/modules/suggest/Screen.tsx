import { BindComponent } from "@/library/screens";
import { placeholder } from "../Placeholder";
import { SUGGEST_CLOSE } from "./types";

export default BindComponent(placeholder("suggest", SUGGEST_CLOSE));
