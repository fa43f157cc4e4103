import { BindComponent } from "@/library/screens";
import { placeholder } from "../Placeholder";
import { CREDIT_RATING_CLOSE_NO_RATING_SCREEN } from "./types";

export default BindComponent(placeholder("noCreditRating", CREDIT_RATING_CLOSE_NO_RATING_SCREEN));
