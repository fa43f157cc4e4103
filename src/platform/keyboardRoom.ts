import { createContext } from "react";

/** Whether what lies around has ended at the keyboard already: to make room twice pushes the focused field out of sight. */
export const KeyboardRoomMade = createContext(false);

/** How far down the window the modal begins in which this lies: React Native measures from there. */
export const ModalTop = createContext(0);
