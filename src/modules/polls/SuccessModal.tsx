import { BindComponent } from "@/library/screens";
import { placeholder } from "../Placeholder";
import { POLLS_CLOSE_SUCCESS_MODAL } from "./types";

export default BindComponent(placeholder("pollsSuccessModal", POLLS_CLOSE_SUCCESS_MODAL));
