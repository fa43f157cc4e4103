import { BindComponent } from "@/library/screens";
import { placeholder } from "../Placeholder";
import { TUTORIAL_CLOSE } from "./types";

export default BindComponent(placeholder("tutorial", TUTORIAL_CLOSE));
