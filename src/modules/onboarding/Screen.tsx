import { BindComponent } from "@/library/screens";
import { placeholder } from "../Placeholder";
import { ONBOARDING_CLOSE } from "./types";

export default BindComponent(placeholder("onboarding", ONBOARDING_CLOSE));
