import { Component, type ReactNode } from "react";
import { log } from "@/library/log";

/** When the pages can't be drawn the viewer stays on its loading layer, where it can still be closed. */
export class PagerGuard extends Component<{ children: ReactNode }, { isBroken: boolean }> {
  state = { isBroken: false };

  static getDerivedStateFromError() {
    return { isBroken: true };
  }

  componentDidCatch(error: unknown) {
    log.error("Ошибка при открытии сторис", error);
  }

  render() {
    return this.state.isBroken ? null : this.props.children;
  }
}
