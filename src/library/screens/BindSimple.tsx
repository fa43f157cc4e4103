import { Component, type ComponentClass, type ComponentType } from "react";
import { type NamedStyles, type StyleFactory, Theme } from "@/library/theme";
import type { ScreenComponent } from "@/platform/navigator/types";

/** A component with themed styles, made once when it is mounted. */
export function BindSimple<P extends { styles: S }, S extends NamedStyles<S>>(
  component: ComponentType<P>,
  { styles }: { styles: StyleFactory<S> },
): ComponentClass<Omit<P, "styles">> {
  const Wrapped: ScreenComponent = component;

  return class BoundComponent extends Component<Omit<P, "styles">> {
    static displayName = `BindSimple(${component.displayName ?? component.name})`;

    styles = Theme.creator(styles);

    render() {
      return <Wrapped {...this.props} styles={this.styles} />;
    }
  };
}
