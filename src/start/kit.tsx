import { registerRootComponent } from "expo";
import { type ComponentType, createElement, type ReactNode } from "react";
import { ScrollView, StyleSheet, View } from "react-native";
import { SafeAreaProvider } from "react-native-safe-area-context";
import { connections } from "@/library/connections";
import { imageOf, Theme } from "@/library/theme";
import * as kit from "@/library/UI";
import { linkRole } from "@/platform/accessibility";
import { BurstGuard } from "@/platform/BurstGuard";
import { splash } from "@/platform/splash";
import { Analytics } from "@/services/Analytics";
import { Platform } from "@/services/Platform";
import { samples } from "./kitSamples";

type Json = null | boolean | number | string | Json[] | { [key: string]: Json };
type Props = Record<string, unknown>;

type Calls = [name: string, args: unknown[]][];

const calls: Calls = [];
/** Events that the component reported and links that it opened; nothing is really sent or opened. */
const asked: Calls = [];

const isRecord = (value: Json): value is { [key: string]: Json } =>
  typeof value === "object" && value !== null && !Array.isArray(value);

const isComponent = (value: unknown): value is ComponentType<Props> =>
  typeof value === "function" || (typeof value === "object" && value !== null && "$$typeof" in value);

/** A component of the index by its name, a part of one as "Name.Part". */
function componentOf(name: string): ComponentType<Props> {
  const found = name
    .split(".")
    .reduce<unknown>((owner, part) => (owner ? Reflect.get(Object(owner), part) : undefined), kit);
  if (isComponent(found)) return found;
  throw new Error(`The kit has no component "${name}". It has: ${Object.keys(kit).join(", ")}`);
}

/** {"$": "Text", "props": {...}} stands for an element, {"image": "IC_BACK"} for a picture, all else for itself. */
function read(value: Json, key?: number): unknown {
  if (Array.isArray(value)) return value.map(read);
  if (!isRecord(value)) return value;
  if (typeof value.$ === "string") return element(value.$, value.props ?? {}, key);
  const picture = typeof value.image === "string" && imageOf(value.image);
  if (picture) return picture;
  return Object.fromEntries(Object.entries(value).map(([name, part]) => [name, readProp(name, part)]));
}

/** {"getItemLayout": 100} gives every row of a list this height. */
function readProp(name: string, value: Json): unknown {
  if (name === "getItemLayout" && typeof value === "number") {
    return (_data: unknown, index: number) => ({ length: value, offset: value * index, index });
  }
  if (/^on[A-Z]/.test(name)) return (...args: unknown[]) => void calls.push([name, args]);
  if (!name.startsWith("render") || !isRecord(value) || typeof value.$ !== "string") return read(value);
  const component = componentOf(value.$);
  const props = readProps(value.props ?? {});
  // The items of a list are the props of its rows.
  return (row?: { item?: object }) => createElement(component, { ...props, ...row?.item });
}

const readProps = (given: Json): Props =>
  isRecord(given)
    ? Object.fromEntries(Object.entries(given).map(([name, value]) => [name, readProp(name, value)]))
    : {};

const element = (name: string, props: Json, key?: number): ReactNode =>
  createElement(componentOf(name), { ...readProps(props), key });

/** In the app the navigator sets them. */
const BARS = { statusBarHeight: 0, topBarHeight: 44, bottomTabsHeight: 50 };

/** Each sample in a page of its own, since sheets and screens take all of it; it loads when one scrolls to it. */
const Index = () => (
  <View style={styles.samples}>
    {Object.keys(samples).map((name) => {
      const address = `?${new URLSearchParams({ kit: name })}`;
      return (
        <View key={name}>
          <kit.Text {...linkRole(address)} style={styles.link}>
            {name}
          </kit.Text>
          {createElement("iframe", { src: address, title: name, loading: "lazy", tabIndex: -1, style: SAMPLE })}
        </View>
      );
    })}
  </View>
);

/**
 * Shows one component of the kit instead of the app, to look at it and to test it: with the given props, else as its
 * sample. Without a name it shows the names of all.
 */
export async function showKit(name: string, props: string | null): Promise<void> {
  await Platform.init();
  await Theme.setConstants(BARS);
  const velora: { calls: Calls; asked: Calls; handle?: unknown } = { calls, asked };
  Object.assign(globalThis, { velora });
  Analytics.customEvent = (...args) => void asked.push(["customEvent", args]);
  connections.onLinking = (...args) => void asked.push(["onLinking", args]);
  const ref = (handle: unknown) => {
    velora.handle = handle;
  };
  const Sample = name ? Object.entries(samples).find(([known]) => known === name)?.[1] : Index;
  const shown =
    Sample && props === null ? (
      <Sample />
    ) : (
      createElement(componentOf(name), { ...readProps(JSON.parse(props || "{}")), ref })
    );
  registerRootComponent(() => (
    <SafeAreaProvider>
      <BurstGuard>
        <ScrollView style={styles.page} contentContainerStyle={styles.content} keyboardShouldPersistTaps="handled">
          <View style={styles.column}>{shown}</View>
        </ScrollView>
      </BurstGuard>
    </SafeAreaProvider>
  ));
  splash.hide();
}

const SAMPLE = { width: "100%", height: 360, border: "1px solid #ccc" };

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: "#fff" },
  content: { flexGrow: 1 },
  column: { flexGrow: 1 },
  samples: { gap: 16, padding: 8 },
  link: { paddingVertical: 8 },
});
