import { BindComponent } from "@/library/screens";
import { placeholder } from "../Placeholder";
import { NEWS_CLOSE } from "./types";

export default BindComponent(placeholder("news", NEWS_CLOSE));
