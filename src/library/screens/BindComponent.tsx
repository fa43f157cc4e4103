import { Component, type ComponentClass, type ComponentType, createRef } from "react";
import { StyleSheet, View } from "react-native";
import { log } from "@/library/log";
import { Toast } from "@/library/Toast";
import { type BarSizes, type NamedStyles, type StyleFactory, Theme } from "@/library/theme";
import { back } from "@/platform/back";
import type { ScreenComponent, ScreenIdentity, ScreenInstance } from "@/platform/navigator/types";
import type { Off } from "@/platform/types";
import { Navigation } from "@/services/Navigation";
import { Platform } from "@/services/Platform";

/** How long after a back press the next one still counts as the second of a pair. */
const EXIT_SERIES_MS = 2000;

/** The props that the wrapper adds to its own. */
export interface ScreenProps<S = Record<never, never>> {
  styles: S;
  /** True from `loadDelay` after the first appearance on: time for what is costly to draw. */
  isLoadScreen: boolean;
  /** Closes this screen. */
  onBack(): void;
  onTheme(name: string): void;
  constants: BarSizes | undefined;
}

export interface ScreenOptions<S> {
  style?: StyleFactory<S>;
  /** The back key and the iOS back swipe may close the screen. */
  isBack?: boolean;
  /** Milliseconds. */
  loadDelay?: number;
}

type Outer<P> = Omit<P, keyof ScreenProps> & Partial<ScreenIdentity>;

interface State<S> {
  styles: S;
  nameScreen: string;
  constants: BarSizes | undefined;
  _isBack: boolean;
  isLoadScreen: boolean;
}

/** Presses beside an overlay's content go to the screen below. */
const layout = StyleSheet.create({ screen: { flex: 1, pointerEvents: "box-none" } });

/** A screen with themed styles, the back key and the navigator's events. */
export function BindComponent<P extends object, S extends NamedStyles<S> = Record<never, never>>(
  screen: ComponentType<P>,
  { style, isBack = true, loadDelay = 0 }: ScreenOptions<S> = {},
): ComponentClass<Outer<P>> {
  const Screen: ScreenComponent = screen;
  const makeStyles = () => Theme.creator(style ?? (() => ({}) as S));

  return class BoundScreen extends Component<Outer<P>, State<S>> implements ScreenInstance {
    static displayName = `BindComponent(${screen.displayName ?? screen.name})`;

    state: State<S> = {
      styles: makeStyles(),
      nameScreen: this.props.componentId ?? "",
      constants: Theme.theme.constants,
      _isBack: isBack,
      isLoadScreen: false,
    };

    exitButtonPressCounter = 0;
    backButtonLatestTouchTime = 0;
    wrapped = createRef<Partial<ScreenInstance>>();
    loadTimer?: ReturnType<typeof setTimeout>;
    stopBack?: Off;
    stopEvents?: Off;

    componentDidMount() {
      if (isBack) this.stopBack = back.listen(this.handleBackPress);
      this.stopEvents = Navigation.bindComponent(this);
    }

    componentWillUnmount() {
      this.stopEvents?.();
      this.stopBack?.();
      clearTimeout(this.loadTimer);
    }

    componentDidAppear() {
      const { _isBack, nameScreen } = this.state;
      if (Platform.PlatformType.isIos) Navigation.mergeOptions(nameScreen, { popGesture: _isBack });
      this.exitButtonPressCounter = 0;
      this.forward("componentDidAppear");
      clearTimeout(this.loadTimer);
      if (loadDelay > 0) this.loadTimer = setTimeout(() => this.setState({ isLoadScreen: true }), loadDelay);
      else this.setState({ isLoadScreen: true });
    }

    componentDidDisappear() {
      this.forward("componentDidDisappear");
    }

    forward(event: "componentDidAppear" | "componentDidDisappear") {
      try {
        this.wrapped.current?.[event]?.();
      } catch (error) {
        log.warn("@component", event, this.state.nameScreen, String(error));
      }
    }

    /** The key belongs to the screen in front, which isn't always the newest one, nor one that has a listener. */
    handleBackPress = (): boolean => {
      log("@component", "handleBackPress", this.state);
      const front = Navigation.getTargetScreen();
      if (front !== this.state.nameScreen) return false;
      const now = Date.now();
      if (now - this.backButtonLatestTouchTime > EXIT_SERIES_MS) this.exitButtonPressCounter = 0;
      this.backButtonLatestTouchTime = now;
      this.exitButtonPressCounter += 1;

      if (!Navigation.canExitApp(front)) {
        this.exitButtonPressCounter = 0;
        Navigation.close(front);
      } else if (this.exitButtonPressCounter === 1) {
        Toast.short("Нажмите ещё раз для выхода");
      } else {
        back.exitApp();
      }
      return true;
    };

    onBack = () => {
      Navigation.pop(this.state.nameScreen);
    };

    onTheme = (name: string) => {
      Theme.setTheme(name);
      this.setState({ styles: makeStyles() });
    };

    render() {
      const { styles, isLoadScreen, constants } = this.state;
      return (
        <View style={layout.screen}>
          <Screen
            {...this.props}
            ref={this.wrapped}
            styles={styles}
            isLoadScreen={isLoadScreen}
            onBack={this.onBack}
            onTheme={this.onTheme}
            constants={constants}
          />
        </View>
      );
    }
  };
}
