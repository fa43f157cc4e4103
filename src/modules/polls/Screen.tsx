import { BindComponent } from "@/library/screens";
import { placeholder } from "../Placeholder";
import { POLLS_CLOSE } from "./types";

export default BindComponent(placeholder("polls", POLLS_CLOSE));
