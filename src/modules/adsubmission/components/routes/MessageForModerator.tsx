import { useSelector } from "react-redux";
import { I } from "@/library/I";
import { Button } from "@/library/UI/Button";
import { Screen } from "@/library/UI/Screen";
import { useBackKey } from "@/platform/navigator/useBackKey";
import { useActions } from "@/store/useActions";
import { slDraft } from "../../selectors";
import { useWizard } from "../../wizard";
import { TextArea } from "../TextArea";

/** A word to the moderators. However the seller leaves, it is kept. */
export function MessageForModerator() {
  const { adsubmission } = useActions();
  const { back } = useWizard();
  const { message } = useSelector(slDraft);
  const save = () => {
    back();
    if (message !== undefined) void adsubmission.onSaveMessage({ message });
  };
  useBackKey(() => {
    save();
    return true;
  });
  return (
    <Screen
      title="Сообщение модератору"
      onBack={save}
      bottom={<Button main keyDismiss text="Сохранить" onAction={save} />}
    >
      <TextArea
        aria-label={I.text("Сообщение модератору")}
        placeholder={I.text("Оставьте свой комментарий для модератора")}
        input={{
          value: message ?? "",
          // In the draft at once: a swipe back saves nothing.
          onChange: (text) => void adsubmission.update({ data: { message: text }, isServer: false }),
        }}
      />
    </Screen>
  );
}
