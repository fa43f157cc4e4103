import { type ComponentType, useEffect, useState } from "react";
import { Pressable, Text } from "react-native";
import { log } from "@/library/log";
import { type StyleFactory, useStyles } from "@/library/theme";
import { ActivityIndicator } from "@/library/UI/ActivityIndicator";
import { View } from "@/library/UI/View";
import type { ScreenComponent, ScreenIdentity } from "@/platform/navigator/types";
import { Navigation } from "@/services/Navigation";
import { BindComponent } from "./BindComponent";

/** Code comes sooner than that, as a rule: a spinner would only flash. */
const PATIENCE_MS = 300;

interface FallbackProps {
  componentId?: string;
  hasFailed: boolean;
  isClear: boolean;
  onRetry(): void;
  /** Stands there while the code is on the way. */
  ToCome?: ComponentType;
}

function FallbackView({ componentId, hasFailed, isClear, onRetry, ToCome }: FallbackProps) {
  const styles = useStyles(fallbackStyles);
  if (ToCome && !hasFailed) return <ToCome />;
  return (
    <View style={[styles.screen, isClear && !hasFailed && styles.clear]}>
      {hasFailed || isClear ? null : (
        <View late isShow delay={PATIENCE_MS}>
          <ActivityIndicator size="large" />
        </View>
      )}
      {hasFailed && (
        <>
          <Text style={styles.title}>Что-то пошло не так</Text>
          <Pressable accessibilityRole="button" style={styles.button} onPress={onRetry}>
            <Text style={styles.buttonText}>Повторить</Text>
          </Pressable>
          {componentId ? (
            <Pressable
              accessibilityRole="button"
              style={styles.back}
              onPress={() => void Navigation.close(componentId)}
            >
              <Text style={styles.backText}>Назад</Text>
            </Pressable>
          ) : null}
        </>
      )}
    </View>
  );
}

/** Wrapped like a screen, so that the back key closes one that doesn't arrive. */
const Fallback = BindComponent(FallbackView);

export interface LazyOptions {
  isClear?: boolean;
  /** Stands in for the screen until its code has come. */
  ToCome?: ComponentType;
  /** The screen, if its code has come in another way. */
  known?(): ScreenComponent | undefined;
}

/** The code of one screen, which all of its openings share. */
class ScreenCode {
  component?: ScreenComponent;

  constructor(
    private readonly load: () => Promise<ScreenComponent>,
    readonly options: LazyOptions,
  ) {}

  /** What needs no waiting for. */
  get present(): ScreenComponent | undefined {
    this.component ??= this.options.known?.();
    return this.component;
  }

  async fetch(): Promise<void> {
    this.component = await this.load();
  }
}

interface LazyProps {
  code: ScreenCode;
  screenProps: Partial<ScreenIdentity>;
}

function Lazy({ code, screenProps }: LazyProps) {
  const [Screen, setScreen] = useState(() => code.present);
  const [hasFailed, setHasFailed] = useState(false);

  useEffect(() => {
    if (Screen || hasFailed) return;
    let isShown = true;
    code
      .fetch()
      .catch(() => code.fetch())
      .then(
        () => isShown && setScreen(() => code.component),
        (error) => {
          log.error("@component", "screen code", String(error));
          if (isShown) setHasFailed(true);
        },
      );
    return () => {
      isShown = false;
    };
  }, [code, Screen, hasFailed]);

  if (Screen) return <Screen {...screenProps} />;
  return (
    <Fallback
      componentId={screenProps.componentId}
      hasFailed={hasFailed}
      isClear={Boolean(code.options.isClear)}
      ToCome={code.options.ToCome}
      onRetry={() => setHasFailed(false)}
    />
  );
}

/**
 * A screen whose code is loaded when it is shown for the first time. A clear one leaves the screen below in sight until
 * then.
 */
export function lazyScreen(
  load: () => Promise<ScreenComponent>,
  options: LazyOptions = {},
): ComponentType<Partial<ScreenIdentity>> {
  const code = new ScreenCode(load, options);
  return (props) => <Lazy code={code} screenProps={props} />;
}

const fallbackStyles = ((theme) => ({
  screen: {
    ...theme.view.screen,
    alignItems: "center",
    justifyContent: "center",
    gap: theme.simple.indent.l,
    padding: theme.simple.indent.xl,
  },
  clear: { backgroundColor: "transparent" },
  title: { ...theme.text.normal, color: theme.color.TEXT, textAlign: "center" },
  button: {
    minHeight: theme.simple.itemHeight.m,
    justifyContent: "center",
    paddingHorizontal: theme.simple.indent.xl,
    borderRadius: theme.simple.borderRadius.s,
    backgroundColor: theme.color.BUTTON_COLOR_PRIMARY,
  },
  back: { minHeight: theme.simple.itemHeight.m, justifyContent: "center", paddingHorizontal: theme.simple.indent.xl },
  backText: { ...theme.text.normal, color: theme.color.BUTTON_COLOR_PRIMARY, fontWeight: "600" },
  buttonText: { ...theme.text.normal, color: theme.color.BUTTON_TEXT_COLOR_PRIMARY, fontWeight: "600" },
})) satisfies StyleFactory;
