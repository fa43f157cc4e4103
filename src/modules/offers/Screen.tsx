import { BindComponent } from "@/library/screens";
import { placeholder } from "../Placeholder";
import { OFFERS_CLOSE } from "./types";

export default BindComponent(placeholder("offers", OFFERS_CLOSE));
