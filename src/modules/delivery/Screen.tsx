import { BindComponent } from "@/library/screens";
import { placeholder } from "../Placeholder";
import { DELIVERY_CLOSE } from "./types";

export default BindComponent(placeholder("delivery", DELIVERY_CLOSE));
