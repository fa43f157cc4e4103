import { BindComponent } from "@/library/screens";
import { placeholder } from "../Placeholder";
import { STORY_CLOSE } from "./types";

export default BindComponent(placeholder("story", STORY_CLOSE));
