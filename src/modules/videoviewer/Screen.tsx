import { BindComponent } from "@/library/screens";
import { placeholder } from "../Placeholder";
import { VIDEOVIEWER_CLOSE } from "./types";

export default BindComponent(placeholder("videoviewer", VIDEOVIEWER_CLOSE));
