import { later } from "../../later";
import type { Link } from "../../sends";

export const toolsActions = {
  onInit: later(),
  getInfoDevice: later(),
  onInitTimeRequests: later(),
  onSetInfo: later<{ fcmToken?: string; hmsToken?: string; tokenPerma?: string; tokenKavo?: string }>(),
  onGetOldRootState: later(),
  initLocationsMock: later(),
  onInitDeeplink: later<Link>(),
};
