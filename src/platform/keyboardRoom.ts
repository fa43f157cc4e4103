import { createContext } from "react";

/** Whether what lies around has ended at the keyboard already: to make room twice pushes the focused field out of sight. */
export const KeyboardRoomMade = createContext(false);
