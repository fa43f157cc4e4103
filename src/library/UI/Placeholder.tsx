import { I } from "@/library/I";
import { type KitViewProps, View } from "./View";

/** Boxes in the place of what is on its way. Screen readers read one word instead of them. */
export const Placeholder = (props: KitViewProps) => (
  <View wave horizontal accessible role="progressbar" aria-label={I.text("Загрузка")} {...props} />
);
