export { type TabButton, TabSwitcher, type TabSwitcherHandle, type TabSwitcherProps } from "./TabSwitcher";
