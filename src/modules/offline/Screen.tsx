import { BindComponent } from "@/library/screens";
import { placeholder } from "../Placeholder";
import { OFFLINE_OFF } from "./types";

export default BindComponent(placeholder("offline", OFFLINE_OFF));
