import { BindComponent } from "@/library/screens";
import { placeholder } from "../Placeholder";
import { ORDER_INFO_CLOSE } from "./types";

export default BindComponent(placeholder("orderInfo", ORDER_INFO_CLOSE));
