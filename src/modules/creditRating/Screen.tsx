import { BindComponent } from "@/library/screens";
import { placeholder } from "../Placeholder";
import { CREDIT_RATING_CLOSE_LOADING_SCREEN } from "./types";

export default BindComponent(placeholder("creditRating", CREDIT_RATING_CLOSE_LOADING_SCREEN));
