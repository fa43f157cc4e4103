import { useEffect, useEffectEvent } from "react";
import { I } from "@/library/I";
import { Button } from "@/library/UI/Button";
import { Screen } from "@/library/UI/Screen";
import { TextField } from "@/library/UI/TextField";
import { useActions } from "@/store/useActions";
import { useEntered } from "../../useEntered";
import { useWizard } from "../../wizard";

/** A word to the moderators. */
export function MessageForModerator() {
  const { adsubmission } = useActions();
  const { back } = useWizard();
  const [message, enter] = useEntered("message");
  // It is kept however the seller leaves.
  const save = useEffectEvent(() => {
    if (message !== undefined) void adsubmission.onSaveMessage({ message });
  });
  useEffect(() => () => save(), []);
  return (
    <Screen
      title="Сообщение модератору"
      onBack={back}
      bottom={<Button main keyDismiss text="Сохранить" onAction={back} />}
    >
      <TextField
        multiline
        keyboardManager
        height={182}
        aria-label={I.text("Сообщение модератору")}
        placeholder={I.text("Оставьте свой комментарий для модератора")}
        input={{ value: message ?? "", onChange: enter }}
      />
    </Screen>
  );
}
