import { forThisScreen } from "@/platform/pictures";

export const toolTipImages = forThisScreen({ QUESTION: require("@/assets/source/toolTip/question.png") });
