import { ChoiceSheet } from "@/library/UI/ChoiceSheet";
import { Told } from "@/library/UI/Told";
import { functionLast } from "@/library/Utils/timing";

interface SortProps {
  isShow: boolean;
  onClose(): void;
  items: Record<string, { title: string }>;
  selectValue: string | number;
  setSort(sort: { sortType: string; title: string }): void;
}

/** The list is loaded once the sheet has begun to go. */
const CLOSE_MS = 200;

export function Sort({ isShow, onClose, items, selectValue, setSort }: SortProps) {
  const choose = (sortType: string) => {
    onClose();
    functionLast("handleCloseSetSort", () => setSort({ sortType, title: items[sortType].title }), CLOSE_MS);
  };
  return (
    <>
      <Told onlyChanges text={items[selectValue]?.title} />
      <ChoiceSheet
        isShow={isShow}
        onClose={onClose}
        title="Сортировка"
        items={Object.entries(items).map(([value, { title }]) => ({ value, title }))}
        value={String(selectValue)}
        onChoose={choose}
      />
    </>
  );
}
