import { BindComponent } from "@/library/screens";
import { placeholder } from "../Placeholder";
import { GALLERY_CLOSE } from "./types";

export default BindComponent(placeholder("gallery", GALLERY_CLOSE));
