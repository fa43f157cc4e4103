import { createContext, type ReactNode, useContext, useId } from "react";
import { Portal, PortalHost } from "../../../Portal";

const HOST = "coverLabel";
const Scope = createContext(HOST);

/** Sends its children on top of all else in the nearest cover. */
export const CoverContent = ({ children }: { children: ReactNode }) => (
  <Portal name={useContext(Scope)}>{children}</Portal>
);

function CoverScope({ children }: { children?: ReactNode }) {
  const name = `${HOST}${useId()}`;
  return (
    <Scope value={name}>
      {children}
      <PortalHost name={name} />
    </Scope>
  );
}

export const Cover = Object.assign(CoverScope, { Content: CoverContent });
