import { BindComponent } from "@/library/screens";
import { placeholder } from "../Placeholder";
import { FILEVIEWER_CLOSE } from "./types";

export default BindComponent(placeholder("fileviewer", FILEVIEWER_CLOSE));
