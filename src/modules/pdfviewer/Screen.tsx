import { BindComponent } from "@/library/screens";
import { placeholder } from "../Placeholder";
import { PDFVIEWER_CLOSE } from "./types";

export default BindComponent(placeholder("pdfviewer", PDFVIEWER_CLOSE));
