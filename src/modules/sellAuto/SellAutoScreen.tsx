import { useState } from "react";
import { useSelector } from "react-redux";
import { BindComponent } from "@/library/screens";
import { type StyleFactory, useStyles, useThemeColors } from "@/library/theme";
import { Blocks } from "@/library/UI/Blocks";
import { Button } from "@/library/UI/Button";
import { Image } from "@/library/UI/Image";
import { Screen } from "@/library/UI/Screen";
import { ScrolledRadioButton } from "@/library/UI/ScrolledRadioButton";
import { ScrollShadow } from "@/library/UI/ScrollShadow";
import { ScrollView } from "@/library/UI/ScrollView";
import { Text } from "@/library/UI/Text";
import { View } from "@/library/UI/View";
import { MotionView } from "@/platform/MotionView";
import { type BoundGroup, bind } from "@/store/bind";
import { sellAutoActions } from "./actions";
import { type SellTab, slSellAutoScreen } from "./content";

interface SellAutoProps extends BoundGroup<typeof sellAutoActions> {
  fromLabel?: string;
}

/** Asks how the user wants to sell his car. */
function SellAuto({ fromLabel, onClose, onTabAction }: SellAutoProps) {
  const styles = useStyles(createStyles);
  const { BUTTON_COLOR_PRIMARY: primary } = useThemeColors();
  const { title, backButtonText, tabs } = useSelector(slSellAutoScreen);
  const [selectedId, setSelectedId] = useState(tabs[0]?.id);
  const selected = tabs.find(({ id }) => id === selectedId);
  const close = () => void onClose();
  return (
    <Screen
      isList
      title="Продать авто"
      onBack={close}
      bottom={
        <View style={styles.buttons}>
          {selected ? (
            <Button
              main
              text={selected.actionButtonText}
              onAction={() => void onTabAction({ action: selected.action, id: selected.id, fromLabel })}
            />
          ) : null}
          <Button around text={backButtonText} color={primary} textStyle={{ color: primary }} onAction={close} />
        </View>
      }
    >
      <Text heading={2} style={styles.title}>
        {title}
      </Text>
      <ScrolledRadioButton
        items={tabs.map(({ id, tabTitle }) => ({ id, text: tabTitle }))}
        selectedId={selectedId}
        accessibilityLabel="sellAuto_tabs"
        listContainerStyle={styles.chips}
        onSelect={(id) => setSelectedId(String(id))}
      />
      <View style={styles.pages}>
        {tabs.map((tab) => (
          <Page key={tab.id} tab={tab} isSelected={tab === selected} />
        ))}
        <ScrollShadow />
      </View>
    </Screen>
  );
}

const FADE = { of: ["opacity"], duration: 100 } as const;

/** All pages lie on top of each other. */
function Page({ tab, isSelected }: { tab: SellTab; isSelected: boolean }) {
  const styles = useStyles(createStyles);
  return (
    <MotionView
      isInert={!isSelected}
      transition={FADE}
      style={[styles.page, isSelected ? styles.front : styles.hidden]}
    >
      <ScrollView contentContainerStyle={styles.content}>
        <Image source={tab.background} style={styles.picture} />
        <Text heading={3} style={styles.pageTitle}>
          {tab.title}
        </Text>
        <Blocks id={tab.id} blocks={tab.items.map((item) => ({ containerStyle: styles.item, ...item }))} />
      </ScrollView>
    </MotionView>
  );
}

/** The picture's size; its lower part is empty, and lies under the texts. */
const PICTURE = { width: 375, height: 320 };
const DRAWN_HEIGHT = 200;

const createStyles = (({ color, macro, simple: { fontSize, fontWeight, indent, lineHeight } }) => ({
  title: {
    marginHorizontal: indent.l,
    marginVertical: indent.l,
    fontSize: fontSize.l,
    lineHeight: lineHeight.l,
    fontWeight: fontWeight.semibold,
    color: color.TEXT,
  },
  chips: { paddingHorizontal: indent.l },
  pages: { flex: 1, marginTop: indent.s },
  page: macro.absoluteFillObject,
  front: { opacity: 1, zIndex: 1 },
  hidden: { opacity: 0, pointerEvents: "none" },
  content: { paddingTop: DRAWN_HEIGHT, paddingBottom: indent.l },
  picture: { ...PICTURE, position: "absolute", top: 0, left: "50%", marginLeft: -PICTURE.width / 2 },
  pageTitle: {
    marginHorizontal: indent.l,
    fontSize: fontSize.m,
    lineHeight: lineHeight.m,
    fontWeight: fontWeight.semibold,
    color: color.TEXT,
  },
  item: { alignItems: "center" },
  buttons: { gap: indent.s },
})) satisfies StyleFactory;

export const SellAutoScreen = bind(() => ({}), sellAutoActions, "sellAuto")(BindComponent(SellAuto));

declare module "@/feature/screens" {
  interface Screens {
    sellAuto: typeof SellAutoScreen;
  }
}
