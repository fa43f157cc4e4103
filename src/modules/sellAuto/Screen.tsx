import { BindComponent } from "@/library/screens";
import { placeholder } from "../Placeholder";
import { SELL_AUTO_CLOSE } from "./types";

export default BindComponent(placeholder("sellAuto", SELL_AUTO_CLOSE));
