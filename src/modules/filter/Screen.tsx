import { BindComponent } from "@/library/screens";
import { placeholder } from "../Placeholder";
import { FILTER_CLOSE } from "./types";

export default BindComponent(placeholder("filter", FILTER_CLOSE));
