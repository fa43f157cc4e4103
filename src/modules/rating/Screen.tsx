import { BindComponent } from "@/library/screens";
import { placeholder } from "../Placeholder";
import { RATING_CLOSE_OVERLAY } from "./types";

export default BindComponent(placeholder("rating", RATING_CLOSE_OVERLAY));
