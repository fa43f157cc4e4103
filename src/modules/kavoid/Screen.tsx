import { BindComponent } from "@/library/screens";
import { placeholder } from "../Placeholder";
import { KAVOID_CLOSE } from "./types";

export default BindComponent(placeholder("kavoid", KAVOID_CLOSE));
