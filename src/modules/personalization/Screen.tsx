import { BindComponent } from "@/library/screens";
import { placeholder } from "../Placeholder";
import { PERSONALIZATION_CLOSE_CREDIT_RATING } from "./types";

export default BindComponent(placeholder("personalization", PERSONALIZATION_CLOSE_CREDIT_RATING));
