import { useState } from "react";
import { View } from "react-native";
import type { SearchSubscription } from "@/api";
import { ANALYTICS_EVENT_TYPE } from "@/library/constants/analytics";
import { BindComponent } from "@/library/screens";
import { type StyleFactory, Theme, useStyles } from "@/library/theme";
import { AnimatedBottomSheet } from "@/library/UI/AnimatedBottomSheet";
import { Button } from "@/library/UI/Button";
import { LinearGradient, RIGHTWARDS } from "@/library/UI/LinearGradient";
import { ScrolledRadioButton } from "@/library/UI/ScrolledRadioButton";
import { Text } from "@/library/UI/Text";
import { Field, TextField } from "@/library/UI/TextField";
import { View as KitView } from "@/library/UI/View";
import { Analytics } from "@/services/Analytics";
import { Platform } from "@/services/Platform";
import { type BoundProps, bind } from "@/store/bind";
import { slSubsSearchPush } from "@/store/selectors/subsearch";
import type { RootState } from "@/store/types";
import { subsearcheditActions } from "./actions";

const select = (state: RootState) => ({ pushVariants: slSubsSearchPush(state) });

interface EditProps extends BoundProps<ReturnType<typeof select>, typeof subsearcheditActions> {
  info?: SearchSubscription;
}

const LONGEST_TITLE = 100;
/** In inches. Suggestions above the keyboard would leave too little of the sheet there. */
const SMALL_SCREEN = 4.6;

/** Changes the title of a saved search and how often it tells of new cars. */
function Edit({ info, pushVariants, onSaveSearchSub, onClose }: EditProps) {
  const styles = useStyles(createStyles);
  // An older title may be longer; it stays so until it is edited.
  const [title, setTitle] = useState(info?.title ?? "");
  const [label, setLabel] = useState(info?.notify_type ?? pushVariants.defaultKey);
  const save = () => {
    Analytics.customEvent(ANALYTICS_EVENT_TYPE.SUBSEARCH_SAVE_SEARCH_EDIT, { label });
    if (info) void onSaveSearchSub({ id: info.id, title, notify_type: label });
    void onClose();
  };
  return (
    <KitView isKeyboardAdjusting style={styles.fill}>
      <View style={styles.fill}>
        <AnimatedBottomSheet
          onClose={() => void onClose()}
          renderChildren={() => (
            <View style={styles.content}>
              <Text i18n heading={2} style={styles.heading}>
                Подписка на поиск
              </Text>
              <TextField
                title="Название поиска"
                initValue={(info?.title ?? "").slice(0, LONGEST_TITLE)}
                maxLength={LONGEST_TITLE}
                autoFocus={Platform.PlatformType.isAndroid}
                autoCorrect={Theme.getDiagonal() > SMALL_SCREEN}
                onChangeText={setTitle}
              />
              <Field title="Частота Push-уведомлений">
                <ScrolledRadioButton
                  items={pushVariants.items.map(({ key, text }) => ({ id: key, text }))}
                  selectedId={label}
                  onSelect={setLabel}
                  listContainerStyle={styles.variants}
                />
                <LinearGradient pointerEvents="none" colors={FADE} {...RIGHTWARDS} style={styles.fade} />
              </Field>
              <Button main text="Сохранить поиск" disabled={!title} onAction={save} />
            </View>
          )}
        />
      </View>
    </KitView>
  );
}

const FADE = ["rgba(255,255,255,0)", "rgba(255,255,255,1)"];

const createStyles = (({ color, simple: { fontSize, fontWeight, indent, itemHeight } }) => ({
  fill: { flex: 1 },
  content: { gap: indent.l, paddingHorizontal: indent.l, paddingBottom: indent.s },
  /** The last one can be scrolled clear of the fade. */
  variants: { paddingRight: 32 },
  fade: { position: "absolute", right: 0, bottom: 0, width: 32, height: itemHeight.xs },
  heading: { fontSize: fontSize.l, fontWeight: fontWeight.semibold, textAlign: "center", color: color.TEXT },
})) satisfies StyleFactory;

export const SubsearcheditScreen = bind(select, subsearcheditActions, "subsearchedit")(BindComponent(Edit));

declare module "@/feature/screens" {
  interface Screens {
    subsearchedit: typeof SubsearcheditScreen;
  }
}
