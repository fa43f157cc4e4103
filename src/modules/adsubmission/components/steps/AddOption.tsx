import { useEffect, useEffectEvent } from "react";
import { useSelector } from "react-redux";
import { Section } from "@/library/screens";
import { type StyleFactory, useStyles, useThemeColors } from "@/library/theme";
import { ActivityIndicator } from "@/library/UI/ActivityIndicator";
import { Checker } from "@/library/UI/Checker";
import { DUZTooltip } from "@/library/UI/DUZTooltip";
import { FlatList } from "@/library/UI/FlatList";
import { Text } from "@/library/UI/Text";
import { View } from "@/library/UI/View";
import type { RootState } from "@/store/types";
import { useActions } from "@/store/useActions";
import { groupOptions, listOptions } from "../../entries";
import { slAdOptionList, slTooltips } from "../../selectors";
import { ADSUBMISSION_LOAD_OPTIONS } from "../../types";
import { useEntered } from "../../useEntered";
import { StepFrame } from "../StepFrame";
import { useStepWay } from "./useStepWay";

const slIsLoading = ({ loaded }: RootState) => Boolean(loaded[ADSUBMISSION_LOAD_OPTIONS]);

/** The car's equipment. */
export function AddOption() {
  const styles = useStyles(createStyles);
  const { GRAY } = useThemeColors();
  const { adsubmission } = useActions();
  const { submitText, goBack, goOn } = useStepWay("addData", "addCity");
  const groups = useSelector(slAdOptionList);
  const isLoading = useSelector(slIsLoading);
  const tooltip = useSelector(slTooltips).options;
  const [chosen, enter] = useEntered("option_groups");
  const ticked = listOptions(chosen);
  // The catalogue comes with the start of the app, unless that has failed.
  const fill = useEffectEvent(() => groups.length === 0 && adsubmission.onLoadOptions());
  useEffect(() => void fill(), []);

  const submit = () => {
    void adsubmission.onSaveOption();
    goOn();
  };
  const rows = groups.flatMap(({ id, title, data }) =>
    data.map((option, place) => ({ ...option, group: { id, name: title }, isFirst: place === 0 })),
  );
  return (
    <StepFrame isList title="Опции" submitText={submitText} onSubmit={submit} onBack={goBack}>
      <FlatList
        data={rows}
        extraData={chosen}
        contentContainerStyle={styles.content}
        ListHeaderComponent={<DUZTooltip tooltip={tooltip} />}
        ListEmptyComponent={
          isLoading ? (
            <ActivityIndicator size="large" color={GRAY} style={styles.spinner} />
          ) : (
            <Section hasFailed onRetry={() => void adsubmission.onLoadOptions()} />
          )
        }
        renderItem={({ item: { id, title, group, isFirst } }) => (
          <View>
            {isFirst ? (
              <Text heading={2} style={styles.group}>
                {group.name}
              </Text>
            ) : null}
            <Checker
              rounded
              titleRight
              title={title}
              value={ticked.some((option) => option.id === id)}
              style={styles.option}
              onValueChange={(isTicked) => {
                const others = ticked.filter((option) => option.id !== id);
                enter(groupOptions(isTicked ? [...others, { id, name: title, group }] : others));
              }}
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
