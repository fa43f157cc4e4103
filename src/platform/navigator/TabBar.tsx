import type { ReactNode } from "react";
import { Pressable, StyleSheet, Text, View } from "react-native";
import { SafeAreaInsetsContext, useSafeAreaInsets } from "react-native-safe-area-context";
import { PictureView } from "../PictureView";
import { TAB_BAR_HEIGHT, TAB_ICON_SIZE } from "./constants";
import { layoutOptionsOf, type Model, optionsOf, useFromModel, useLayouts } from "./model";
import { pressTab } from "./navigator";
import type { BottomTabOptions, ScreenOptions } from "./types";

const isVisible = ({ bottomTabs }: ScreenOptions) => bottomTabs?.visible !== false;

/** A tab's front screen, or the layout, may hide the bar below it. */
function hasBar(model: Model, tab: number): boolean {
  const { layout, tree } = model;
  const front = tree?.tabs[tab]?.routes.at(-1)?.screen;
  return layout !== null && isVisible(layoutOptionsOf(model, layout.tabs.id)) && isVisible(optionsOf(model, front));
}

/** The bar keeps clear of the system's one, so that the screens above it needn't. */
export function AboveTabBar({ tab, children }: { tab: number; children: ReactNode }) {
  const insets = useSafeAreaInsets();
  const isAboveBar = useFromModel((model) => hasBar(model, tab));
  return (
    <SafeAreaInsetsContext value={isAboveBar ? { ...insets, bottom: 0 } : insets}>{children}</SafeAreaInsetsContext>
  );
}

export function TabBar({ selected }: { selected: number }) {
  const layout = useFromModel((model) => model.layout);
  const layouts = useLayouts();
  const isShown = useFromModel((model) => hasBar(model, selected));
  const { bottom } = useSafeAreaInsets();
  if (!layout || !isShown) return null;
  const { bottomTabs } = layoutOptionsOf(layouts, layout.tabs.id);
  return (
    <View
      accessibilityRole="tablist"
      style={[
        styles.bar,
        {
          height: TAB_BAR_HEIGHT + bottom,
          paddingBottom: bottom,
          backgroundColor: bottomTabs?.backgroundColor,
          elevation: bottomTabs?.elevation,
        },
      ]}
    >
      {layout.tabs.stacks.map(({ id }, index) => (
        <Tab
          key={id}
          options={layoutOptionsOf(layouts, id).bottomTab ?? {}}
          isSelected={index === selected}
          onPress={() => pressTab(index)}
        />
      ))}
    </View>
  );
}

interface TabProps {
  options: BottomTabOptions;
  isSelected: boolean;
  onPress(): void;
}

function Tab({ options, isSelected, onPress }: TabProps) {
  const { text, icon, testID, badge, dotIndicator, fontFamily, fontSize } = options;
  const iconColor = isSelected ? options.selectedIconColor : options.iconColor;
  const color = isSelected ? options.selectedTextColor : options.textColor;
  return (
    <Pressable
      accessibilityRole="tab"
      accessibilityState={{ selected: isSelected }}
      aria-selected={isSelected}
      aria-label={dotIndicator?.visible ? `${text}, есть новое` : undefined}
      testID={testID}
      // The screen of a first visit takes a moment to be drawn.
      style={({ pressed }) => [styles.tab, pressed && styles.pressed]}
      onPress={onPress}
    >
      <View>
        {icon !== undefined && <PictureView source={icon} style={styles.icon} tint={iconColor} resizeMode="contain" />}
        {dotIndicator?.visible && <Dot color={dotIndicator.color} size={dotIndicator.size} />}
        {badge ? <Text style={[styles.badge, { backgroundColor: dotIndicator?.color }]}>{badge}</Text> : null}
      </View>
      <Text numberOfLines={1} style={{ color, fontFamily, fontSize }}>
        {text}
      </Text>
    </Pressable>
  );
}

const Dot = ({ color, size = 8 }: { color?: string; size?: number }) => (
  <View
    testID="dot"
    style={[styles.dot, { backgroundColor: color, width: size, height: size, borderRadius: size / 2 }]}
  />
);

const styles = StyleSheet.create({
  bar: {
    flexDirection: "row",
    boxShadow: "0 -1px 6px rgba(0, 0, 0, 0.12)",
  },
  tab: { flex: 1, alignItems: "center", justifyContent: "center", gap: 2 },
  pressed: { opacity: 0.5 },
  icon: { width: TAB_ICON_SIZE, height: TAB_ICON_SIZE },
  dot: { position: "absolute", top: 0, right: -2 },
  badge: {
    position: "absolute",
    top: -4,
    left: TAB_ICON_SIZE - 8,
    minWidth: 16,
    borderRadius: 8,
    paddingHorizontal: 4,
    fontSize: 11,
    lineHeight: 16,
    textAlign: "center",
    color: "white",
  },
});
