import { BurstGuard } from "../BurstGuard";
import { useFromModel } from "./model";

/** Takes the presses that were meant for what stood in front before. */
export const FrontGuard = ({ isFront, isNew }: { isFront(): boolean; isNew?: boolean }) => (
  <BurstGuard isNew={isNew} shown={String(useFromModel(isFront))} />
);
