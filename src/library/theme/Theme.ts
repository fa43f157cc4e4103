import type { ImageStyle, TextStyle, ViewStyle } from "react-native";
import { device } from "@/platform/device";
import type { ColorMap } from "./colorSets";
import { colors, setThemeType } from "./colors";
import { textStyleCreator } from "./textStyleCreator";
import { simple, type Tokens, text } from "./tokens";
import { absoluteFillObject, view } from "./view";

/** Sizes of the navigation bars. */
export interface BarSizes {
  statusBarHeight: number;
  topBarHeight: number;
  bottomTabsHeight: number;
}

export interface ThemeRecord {
  color: ColorMap;
  simple: Tokens;
  text: typeof text;
  view: typeof view;
  macro: { absoluteFillObject: typeof absoluteFillObject };
  /** undefined until the navigator has reported its bar sizes. */
  constants?: BarSizes;
}

interface ScreenParams {
  screenSize: 4 | 4.7 | 5 | 5.8 | 6.5;
  height: number;
  width: number;
  diagonal: Record<"xs" | "s" | "m" | "l" | "xl", boolean>;
  isIPhoneX: boolean;
}

export type NamedStyles<M> = { [name in keyof M]: ViewStyle | TextStyle | ImageStyle };

/** Makes the styles of a component. Write `satisfies StyleFactory` behind one that is declared on its own. */
export type StyleFactory<M = Record<string, ViewStyle | TextStyle | ImageStyle>> = (
  theme: ThemeRecord,
  params: ScreenParams,
) => M;

/** Points per inch of the phone that the size classes were named after. */
const POINTS_PER_INCH = 162;

function readScreen(): ScreenParams {
  const { width, height } = device.window();
  const inches = Math.sqrt(width ** 2 + height ** 2) / POINTS_PER_INCH;
  const diagonal = { xs: true, s: inches > 4.7, m: inches > 5, l: inches > 5.8, xl: inches > 6.5 };
  const screenSize = diagonal.xl ? 6.5 : diagonal.l ? 5.8 : diagonal.m ? 5 : diagonal.s ? 4.7 : 4;
  return { screenSize, height, width, diagonal, isIPhoneX: device.os === "ios" && device.hasNotch };
}

class ThemeService {
  private static single?: ThemeService;

  static instance(): ThemeService {
    ThemeService.single ??= new ThemeService();
    return ThemeService.single;
  }

  type = "default";
  theme: ThemeRecord;
  params: ScreenParams;

  private constructor() {
    setThemeType(this.type);
    this.theme = { color: colors, simple, text, view, macro: { absoluteFillObject: { ...absoluteFillObject } } };
    this.params = readScreen();
  }

  async setConstants(constants: BarSizes): Promise<void> {
    this.theme = { ...this.theme, constants };
  }

  getSimpleConst(): Tokens {
    return this.theme.simple;
  }

  getDiagonal(): ScreenParams["screenSize"] {
    return this.params.screenSize;
  }

  init(): void {
    this.params = readScreen();
  }

  createStyles<M extends NamedStyles<M>>(factory: StyleFactory<M>): M {
    return this.creator(factory);
  }

  creator<M extends NamedStyles<M>>(factory: StyleFactory<M>): M {
    return textStyleCreator(factory(this.theme, this.params));
  }

  /** For factories of plain numbers: returns their result unchanged. */
  createStyleContants<M>(factory: StyleFactory<M>): M {
    return factory(this.theme, this.params);
  }

  /** Styles made earlier keep their colours. */
  setTheme(type: string): void {
    this.type = type;
    setThemeType(type);
    this.theme = { ...this.theme, color: colors };
  }

  getColors(): ColorMap {
    return this.theme.color;
  }
}

export const Theme = ThemeService.instance();
