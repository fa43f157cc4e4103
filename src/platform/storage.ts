import AsyncStorage from "@react-native-async-storage/async-storage";
import { Platform } from "react-native";
import { storageOn } from "./phone/rows";

/**
 * Android can't read rows above 2 MB, and a single one makes reading all rows fail. A character takes up to 3 bytes.
 */
const LONGEST_ROW = Platform.OS === "android" ? 600_000 : Number.POSITIVE_INFINITY;

export const storage = storageOn(AsyncStorage, LONGEST_ROW);
