import { BindComponent } from "@/library/screens";
import { placeholder } from "../Placeholder";
import { CREDIT_RATING_CLOSE_HINT_SCREEN } from "./types";

export default BindComponent(placeholder("creditHint", CREDIT_RATING_CLOSE_HINT_SCREEN));
