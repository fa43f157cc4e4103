import { sends } from "@/feature";
import { TOOLS_ADD_FAVORITE_STAND, TOOLS_CLOSE, TOOLS_REMOVE_FAVORITE_STAND, TOOLS_SET_DEMO_MODE } from "../types";
import { onUpdateConfig, tokenLogin } from "./developer";
import { getInfoDevice, loadDevInfo, onInitTimeRequests, onSetInfo } from "./device";
import { initLocationsMock, onSetMockLocation, onToggleLocationMocking } from "./location";
import { onGetOldRootState } from "./onGetOldRootState";
import { onInit } from "./onInit";
import { onInitDeeplink, onSetStand } from "./stands";

type Stand = { stand: string };

export const toolsActions = {
  onInit,
  onSetStand,
  onInitDeeplink,
  onAddFavoriteStand: sends(TOOLS_ADD_FAVORITE_STAND, ({ stand }: Stand) => ({ stand })),
  onRemoveFavoriteStand: sends(TOOLS_REMOVE_FAVORITE_STAND, ({ stand }: Stand) => ({ stand })),
  /** The screen came into sight. */
  onOpenTools: onInitTimeRequests,
  onClose: sends(TOOLS_CLOSE),
  onInitTimeRequests,
  getInfoDevice,
  loadDevInfo,
  onSetInfo,
  tokenLogin,
  onUpdateConfig,
  onSetDemoMode: sends(TOOLS_SET_DEMO_MODE, ({ isEnabled }: { isEnabled: boolean }) => ({ isEnabled })),
  initLocationsMock,
  onToggleLocationMocking,
  onSetMockLocation,
  onGetOldRootState,
};

declare module "@/store/methods" {
  interface MethodRegistry {
    tools: typeof toolsActions;
  }
}
