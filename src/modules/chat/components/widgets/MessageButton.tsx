import { createContext, useContext } from "react";
import { Button, type ButtonProps } from "@/library/UI/Button";

/** What a long press on a message does. Its bubble hears of none on a button inside it. */
export const LongPress = createContext<(() => void) | undefined>(undefined);

/** Something in a message that opens by a press. A long one is meant for the message. */
export const MessageButton = (props: ButtonProps) => <Button {...props} onLongPress={useContext(LongPress)} />;
