import { useEffect, useState } from "react";
import { I } from "@/library/I";
import { LogFile, log } from "@/library/log";
import { images, type StyleFactory, useStyles } from "@/library/theme";
import { Button } from "@/library/UI/Button";
import { Collaps } from "@/library/UI/Collaps";
import { Image } from "@/library/UI/Image";
import { View } from "@/library/UI/View";
import { Note, SwitchRow } from "./Row";

const share = (mode: "last" | "all") =>
  void LogFile.share(mode).catch((error) => log("tools", "log not shared", String(error)));

/** Lets the log be written to a file, and the files be sent. */
export function LogSwitcher() {
  const styles = useStyles(createStyles);
  const [isEnabled, setEnabled] = useState(LogFile.getIsEnable);
  const [names, setNames] = useState<string[]>([]);
  useEffect(() => {
    void LogFile.getFilesList().then((list) => setNames(list.map(({ name }) => name)));
  }, []);
  const change = (isOn: boolean) => {
    LogFile.setIsEnable(isOn);
    setEnabled(isOn);
  };
  return (
    <View>
      <SwitchRow title="Log-файл:" value={isEnabled} onChange={change} />
      <View style={styles.line}>
        <Note text={LogFile.name} />
        <Button aria-label={I.text("Отправить Log-файл")} style={styles.share} onAction={() => share("last")}>
          <Image source={images.IC_SHARE} resizeMode="contain" color={styles.tint.color} style={styles.icon} />
        </Button>
      </View>
      {names.length > 1 ? (
        <Collaps title="Все логи">
          <View style={styles.files}>
            {names.map((name) => (
              <Note key={name} text={name} />
            ))}
            <Button main text="Отправить все" onAction={() => share("all")} />
          </View>
        </Collaps>
      ) : null}
    </View>
  );
}

const createStyles = (({ color, simple: { indent, itemHeight } }) => ({
  line: { flexDirection: "row", alignItems: "center", justifyContent: "space-between" },
  share: {
    width: itemHeight.little,
    height: itemHeight.little,
    alignItems: "center",
    justifyContent: "center",
    borderRadius: itemHeight.little / 2,
    backgroundColor: color.BACKGROUND,
  },
  icon: { width: 20, height: 20 },
  tint: { color: color.MAIN },
  files: { gap: indent.s },
})) satisfies StyleFactory;
