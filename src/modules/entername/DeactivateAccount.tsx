import { BindComponent } from "@/library/screens";
import { placeholder } from "../Placeholder";

export default BindComponent(placeholder("deactivateaccount"));
