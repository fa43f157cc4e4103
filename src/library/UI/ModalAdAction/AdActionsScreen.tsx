import { I } from "@/library/I";
import { forThisScreen } from "@/platform/pictures";
import { View } from "../View";
import { Item } from "./Item";

export type AdAction = "edit" | "publish" | "unpublish" | "delete";

const icons = forThisScreen({
  edit: require("@/assets/source/adAction/ic_edit.png"),
  publish: require("@/assets/source/adAction/ic_publish.png"),
  unpublish: require("@/assets/source/adAction/ic_unpublish.png"),
  delete: require("@/assets/source/adAction/ic_delete.png"),
});

const TITLES: Record<AdAction, string> = {
  edit: "Редактировать",
  publish: "Опубликовать",
  unpublish: "Снять с публикации",
  delete: "Удалить",
};

interface AdActionsScreenProps {
  rows: readonly AdAction[];
  onOpenEditForm(): void;
  onPublishAd(): void;
  onDeleteAd(): void;
  onNext(): void;
}

export function AdActionsScreen({ rows, onOpenEditForm, onPublishAd, onDeleteAd, onNext }: AdActionsScreenProps) {
  const actions = { edit: onOpenEditForm, publish: onPublishAd, unpublish: onNext, delete: onDeleteAd };
  return (
    <View late isShow>
      {rows.map((row) => (
        <Item key={row} title={I.text(TITLES[row])} icon={icons[row]} onAction={actions[row]} />
      ))}
    </View>
  );
}
