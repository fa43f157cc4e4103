import { BindComponent } from "@/library/screens";
import { placeholder } from "../Placeholder";
import { FORCEUPDATE_CLOSE } from "./types";

export default BindComponent(placeholder("forceupdate", FORCEUPDATE_CLOSE));
