import { BindComponent } from "@/library/screens";
import { placeholder } from "../Placeholder";
import { WEBVIEW_CLOSE } from "./types";

export default BindComponent(placeholder("webview", WEBVIEW_CLOSE));
