import type { ReactNode } from "react";
import { useSelector } from "react-redux";
import { slAccess } from "@/store/selectors/user";

export const useAccess = (): boolean => useSelector(slAccess);

/** Shows its children only to those who may see them. */
export const AccessLayer = ({ children }: { children?: ReactNode }): ReactNode => (useAccess() ? children : null);
