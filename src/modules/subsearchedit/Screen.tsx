import { BindComponent } from "@/library/screens";
import { placeholder } from "../Placeholder";
import { SUBSEARCH_EDIT_CLOSE } from "./types";

export default BindComponent(placeholder("subsearchedit", SUBSEARCH_EDIT_CLOSE));
