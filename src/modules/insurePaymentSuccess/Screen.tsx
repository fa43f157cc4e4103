import { BindComponent } from "@/library/screens";
import { placeholder } from "../Placeholder";
import { INSURE_PAYMENT_SUCCESS_CLOSE_MODAL } from "./types";

export default BindComponent(placeholder("insurePaymentSuccess", INSURE_PAYMENT_SUCCESS_CLOSE_MODAL));
