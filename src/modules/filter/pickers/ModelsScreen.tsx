import { useState } from "react";
import { ANALYTICS_EVENT_TYPE } from "@/library/constants/analytics";
import { SearchFormClearType } from "@/library/constants/filter";
import { Notice } from "@/library/UI/Notice";
import { Analytics } from "@/services/Analytics";
import { Config } from "@/services/Config";
import { getBrandFilterItemSelectionAnalyticsEvent } from "../brandBlocks";
import type { FilterRouteProps } from "../routes";
import type { ModelItem } from "../selectors/catalogue";
import { CheckAll, CheckRow, ChosenContext, toChosen, withToggled } from "./chosen";
import { FilterBottomPanel, FilterListHeader, ListPage } from "./chrome";
import { SectionList } from "./SectionList";
import { SearchField, SearchViewTransition, useListSearch } from "./search";

const isNamed = ({ titleLowerCase }: ModelItem, text: string) => titleLowerCase.includes(text);

/** Narrows a brand to some of its models; to none means the whole brand. */
export function ModelsScreen({
  items,
  popularModelIds,
  selectedItems,
  selectionMode,
  handleSubmit,
  handleBack,
}: FilterRouteProps<"ModelList">) {
  const [chosen, setChosen] = useState(() => toChosen(selectedItems));
  const { found, ...search } = useListSearch({
    items,
    isMatch: isNamed,
    onNothingFound: () =>
      Analytics.customEvent(ANALYTICS_EVENT_TYPE.SEARCH_FORM_SEARCH_TAB_EMPTY, { type: SearchFormClearType.Model }),
  });

  const toggle = (model: ModelItem) => {
    Analytics.customEvent(getBrandFilterItemSelectionAnalyticsEvent("model", selectionMode), { type: model });
    setChosen((before) => withToggled(before, model));
  };
  const renderItem = (model: ModelItem) => <CheckRow item={model} onToggle={toggle} />;

  const popularIds = Config.checkFlag("isShowPopularModelsInFilter") ? [...new Set(popularModelIds.map(String))] : [];
  const popular = popularIds.flatMap((id) => items.find(({ model_id }) => model_id === id) ?? []);
  const sections = [
    { id: "popular", title: "Популярные", items: popular },
    {
      id: "other",
      title: popular.length > 0 ? "Остальные" : undefined,
      items: items.filter(({ model_id }) => !popularIds.includes(model_id)),
    },
  ];
  return (
    <ListPage>
      <FilterListHeader title="Модель" handleBack={handleBack} onClear={() => setChosen(toChosen([]))} />
      <SearchField search={search} placeholder="Поиск по моделям" type={SearchFormClearType.Model} />
      <ChosenContext value={chosen}>
        <SearchViewTransition
          state={search.state}
          renderInitialState={() => (
            <SectionList
              sections={sections}
              renderItem={renderItem}
              renderHeader={() => (
                <CheckAll count={items.length} onToggle={(isAll) => setChosen(toChosen(isAll ? items : []))} />
              )}
            />
          )}
          renderSearchingState={() => (
            <SectionList
              sections={[{ id: "found", items: found }]}
              renderItem={renderItem}
              renderEmpty={() => (
                <Notice
                  title="К сожалению, ничего не найдено"
                  text="Убедитесь, что название модели написано правильно."
                />
              )}
            />
          )}
        />
      </ChosenContext>
      <FilterBottomPanel submitLabel="Выбрать" onSubmit={() => handleSubmit([...chosen.values()])} />
    </ListPage>
  );
}
