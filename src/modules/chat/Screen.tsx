import { BindComponent } from "@/library/screens";
import { placeholder } from "../Placeholder";
import { CHAT_CLOSE } from "./types";

export default BindComponent(placeholder("chat", CHAT_CLOSE));
