import { BindComponent } from "@/library/screens";
import { placeholder } from "../Placeholder";
import { CHERY_CLOSE } from "./types";

export default BindComponent(placeholder("chery", CHERY_CLOSE));
