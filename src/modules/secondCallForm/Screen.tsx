import { BindComponent } from "@/library/screens";
import { placeholder } from "../Placeholder";
import { SECOND_CALL_FORM_CLOSE } from "./types";

export default BindComponent(placeholder("secondCallForm", SECOND_CALL_FORM_CLOSE));
