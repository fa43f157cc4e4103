import { BindComponent } from "@/library/screens";
import { placeholder } from "../Placeholder";
import { AGREEMENTS_CLOSE } from "./types";

export default BindComponent(placeholder("agreements", AGREEMENTS_CLOSE));
