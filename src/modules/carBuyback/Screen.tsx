import { BindComponent } from "@/library/screens";
import { placeholder } from "../Placeholder";
import { CAR_BUYBACK_CLOSE } from "./types";

export default BindComponent(placeholder("carBuyback", CAR_BUYBACK_CLOSE));
