import { record, text } from "@/library/Utils/shapes";
import { slConstant } from "@/store/selectors/constants";

const tooltip = record({ text }, { color: text, icon: text, title: text });
const none: Partial<Record<"options" | "description" | "photo", ReturnType<typeof tooltip>>> = {};
const slKnown = slConstant("duz.tooltips", record({}, { options: tooltip, description: tooltip, photo: tooltip }));

/** The server's hints for the steps. */
export const slTooltips = (state: Parameters<typeof slKnown>[0]) => slKnown(state) ?? none;
