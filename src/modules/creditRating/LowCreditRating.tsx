import { BindComponent } from "@/library/screens";
import { placeholder } from "../Placeholder";
import { CREDIT_RATING_CLOSE_LOW_RATING_SCREEN } from "./types";

export default BindComponent(placeholder("lowCreditRating", CREDIT_RATING_CLOSE_LOW_RATING_SCREEN));
