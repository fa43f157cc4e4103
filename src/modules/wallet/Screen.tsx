import { BindComponent } from "@/library/screens";
import { placeholder } from "../Placeholder";
import { WALLET_CLOSE } from "./types";

export default BindComponent(placeholder("wallet", WALLET_CLOSE));
