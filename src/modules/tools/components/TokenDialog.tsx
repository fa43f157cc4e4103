import { useState } from "react";
import { I } from "@/library/I";
import { BottomSheet } from "@/library/UI/BottomSheet";
import { Button } from "@/library/UI/Button";
import { TextField } from "@/library/UI/TextField";
import { Platform } from "@/services/Platform";
import { Note } from "./Row";

interface TokenDialogProps {
  isShow: boolean;
  onClose(): void;
  onSubmit(token: string): void;
}

const TITLE = "Вход по токену";

/** Asks for the permanent token to sign in with. */
export function TokenDialog({ isShow, onClose, onSubmit }: TokenDialogProps) {
  const [token, setToken] = useState("");
  const close = () => {
    setToken("");
    onClose();
  };
  return (
    <BottomSheet isShow={isShow} title={TITLE} onClose={close}>
      <Note text="Если вы уже авторизованы, то вы принудительно будете разлогинены" />
      <TextField
        aria-label={I.text(TITLE)}
        autoCapitalize="none"
        autoCorrect={false}
        secureTextEntry
        onChangeText={setToken}
      />
      <Button
        main
        text={Platform.PlatformType.isIos ? "OK" : "Ок"}
        onAction={() => {
          onSubmit(token.trim());
          close();
        }}
      />
      <Button simple text="Отмена" onAction={close} />
    </BottomSheet>
  );
}
