import { useEffect, useEffectEvent, useState } from "react";
import { useSelector } from "react-redux";
import { Section } from "@/library/screens";
import { type StyleFactory, useStyles, useThemeColors } from "@/library/theme";
import { ActivityIndicator } from "@/library/UI/ActivityIndicator";
import { Checker } from "@/library/UI/Checker";
import { DUZTooltip } from "@/library/UI/DUZTooltip";
import { FlatList } from "@/library/UI/FlatList";
import { Text } from "@/library/UI/Text";
import { View } from "@/library/UI/View";
import { useActions } from "@/store/useActions";
import { slAdOptionList, slEntered, slTooltips } from "../../selectors";
import { StepFrame } from "../StepFrame";
import { useStepWay } from "./useStepWay";

/** The catalogue comes with the start of the app. Where that has failed, the step asks for it again. */
function useCatalogue() {
  const { adsubmission } = useActions();
  const groups = useSelector(slAdOptionList);
  const isMissing = groups.length === 0;
  const [isLoading, setLoading] = useState(isMissing);
  const load = async () => {
    setLoading(true);
    await adsubmission.onLoadOptions();
    setLoading(false);
  };
  const fill = useEffectEvent(() => {
    if (isMissing) void load();
  });
  useEffect(() => fill(), []);
  return { groups, isLoading: isMissing && isLoading, hasFailed: isMissing && !isLoading, load };
}

/** The car's equipment. */
export function AddOption() {
  const styles = useStyles(createStyles);
  const { GRAY } = useThemeColors();
  const { adsubmission } = useActions();
  const { submitText, goBack, goOn } = useStepWay("addData", "addCity");
  const { groups, isLoading, hasFailed, load } = useCatalogue();
  const tooltip = useSelector(slTooltips).options;
  const { option_groups = [] } = useSelector(slEntered);
  const ids = new Set(option_groups.flatMap(({ options = [] }) => options.map((option) => String(option.id))));

  const toggle = (id: string, isTicked: boolean) =>
    void adsubmission.onTickOptions({ ids: isTicked ? [...ids, id] : [...ids].filter((other) => other !== id) });
  const submit = () => {
    void adsubmission.onSaveOption({ selection: Object.fromEntries([...ids].map((id) => [id, true])) });
    goOn();
  };
  const rows = groups.flatMap(({ title, data }) =>
    data.map((option, place) => ({ ...option, id: String(option.id), group: place === 0 ? title : undefined })),
  );
  return (
    <StepFrame isList title="Опции" submitText={submitText} onSubmit={submit} onBack={goBack}>
      <FlatList
        data={rows}
        extraData={option_groups}
        contentContainerStyle={styles.content}
        ListHeaderComponent={tooltip ? <DUZTooltip tooltip={tooltip} /> : null}
        ListEmptyComponent={
          isLoading ? (
            <ActivityIndicator size="large" color={GRAY} style={styles.spinner} />
          ) : (
            <Section hasFailed={hasFailed} onRetry={() => void load()} />
          )
        }
        renderItem={({ item: { id, title, group } }) => (
          <View>
            {group ? (
              <Text heading={2} style={styles.group}>
                {group}
              </Text>
            ) : null}
            <Checker
              rounded
              titleRight
              title={title}
              value={ids.has(id)}
              style={styles.option}
              onValueChange={(isTicked) => toggle(id, isTicked)}
            />
          </View>
        )}
      />
    </StepFrame>
  );
}

const createStyles = (({ color, simple: { fontSize, fontWeight, indent, itemHeight } }) => ({
  content: { paddingHorizontal: indent.l, paddingVertical: indent.l },
  group: {
    marginTop: indent.l,
    marginBottom: indent.s,
    fontSize: fontSize.big,
    fontWeight: fontWeight.semibold,
    color: color.TEXT,
  },
  option: { minHeight: itemHeight.s, paddingVertical: indent.xs },
  spinner: { marginTop: indent.xl },
})) satisfies StyleFactory;
