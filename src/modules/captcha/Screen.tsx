import { BindComponent } from "@/library/screens";
import { placeholder } from "../Placeholder";
import { CAPTCHA_CLOSE } from "./types";

export default BindComponent(placeholder("captcha", CAPTCHA_CLOSE));
