import { Component, Fragment, type ReactNode, useRef, useState } from "react";
import { RestV2 } from "@/api";
import { BindComponent } from "@/library/screens";
import { type StyleFactory, useStyles } from "@/library/theme";
import { Button } from "@/library/UI/Button";
import { Collaps } from "@/library/UI/Collaps";
import { Screen } from "@/library/UI/Screen";
import { Text } from "@/library/UI/Text";
import { View } from "@/library/UI/View";
import { timeZone } from "@/library/Utils/dates";
import { Platform } from "@/services/Platform";
import { type BoundProps, bind } from "@/store/bind";
import type { RootState } from "@/store/types";
import { toolsActions } from "./actions";
import { LogSwitcher } from "./components/LogSwitcher";
import { Picker, type PickerHandle } from "./components/Picker";
import { InfoRow, Note, PickerField, SwitchRow, Title } from "./components/Row";
import { TokenDialog } from "./components/TokenDialog";
import { slTools } from "./selectors";
import { TOOLS_SAVE } from "./types";

const select = (state: RootState) => ({ ...slTools(state), isLoadTools: state.loaded[TOOLS_SAVE] ?? false });

type ToolsProps = BoundProps<ReturnType<typeof select>, typeof toolsActions>;

const NOT_FOUND = "Не найден";
const UNKNOWN = "Не определено";

const AFTER_SWITCH =
  "Если вы залогинены, то изменение стенда приведет к выходу из учетки.\n\nПосле изменения стенда рекомендуется перезагрузить приложение.";
const NO_STAND =
  "Если не смогли найти свой стенд в списке, то сделайте запрос в команду Mobile.\n\nЭти классные ребята помогут быстро его добавить";

function StandBlock({ defaultUrl, standUrls, favoriteStands, ...actions }: ToolsProps) {
  const picker = useRef<PickerHandle>(null);
  const stand = defaultUrl.host ? `${defaultUrl.scheme}://${defaultUrl.host}` : "";
  const choose = (chosen: string) => {
    const [scheme, host = ""] = chosen.split("://");
    // By then the sheet has closed.
    requestAnimationFrame(() => void actions.onSetStand({ scheme, host }));
  };
  return (
    <>
      <Title text="Стенд" />
      <PickerField title="Стенд" value={stand} onAction={() => picker.current?.handleOpen()} />
      <Note text={AFTER_SWITCH} />
      <Picker
        ref={picker}
        title="Стенд"
        items={standUrls}
        favorites={favoriteStands}
        selectValue={stand}
        searchInputPlaceholder="Название стенда"
        emptyListText={NO_STAND}
        onAction={choose}
        onAddFavorite={(added) => void actions.onAddFavoriteStand({ stand: added })}
        onRemoveFavorite={(removed) => void actions.onRemoveFavoriteStand({ stand: removed })}
      />
    </>
  );
}

function FactsBlock({ deviceId, userKavoId, tokenPerma, token, fcmToken, hmsToken, tokenLogin }: ToolsProps) {
  const [isDialogVisible, setDialogVisible] = useState(false);
  const [timezone] = useState(() => timeZone.guess());
  const [ip = ""] = useState(RestV2.infoClient.ipAddress);
  return (
    <>
      <InfoRow title="Device ID" value={deviceId || NOT_FOUND} copied={deviceId || " "} />
      <InfoRow title="UserId" value={userKavoId} />
      <Button
        main
        text="Войти по пермо-токену"
        accessibilityLabel="tools_btn_tokenLogin"
        onAction={() => setDialogVisible(true)}
      />
      <TokenDialog
        isShow={isDialogVisible}
        onClose={() => setDialogVisible(false)}
        onSubmit={(typed) => void tokenLogin({ token: typed })}
      />
      <InfoRow title="Per-Token" value={tokenPerma} />
      <InfoRow title="Token JWT" value={token} />
      <InfoRow title="Push token Firebase" value={fcmToken} />
      <InfoRow title="Push token Huawei" value={hmsToken} />
      <InfoRow title="IP" value={ip || NOT_FOUND} copied={ip} />
      <InfoRow title="TimeZone" value={timezone} />
    </>
  );
}

function SystemBlock() {
  const { isGms, isHMS } = Platform.MobileService;
  const facts = [
    ["Hermes", "HermesInternal" in globalThis],
    ["Google Services", isGms],
    ["Huawei Services", isHMS],
  ] as const;
  return (
    <>
      <InfoRow title="Environment" value={Platform.enviromentType || NOT_FOUND} copied="" />
      {Platform.PlatformType.isAndroid
        ? facts.map(([title, is]) => <InfoRow key={title} title={title} value={String(is)} copied="" />)
        : null}
    </>
  );
}

function LocationBlock(props: ToolsProps) {
  const { automaticUserLocation: found, isMockLocation, mockedLocation, mockLocations } = props;
  const picker = useRef<PickerHandle>(null);
  const { lon, lat } = found?.geo ?? {};
  const place = lon && lat ? `${lon};${lat}` : UNKNOWN;
  const choose = (name: string) => {
    const location = mockLocations.find((city) => city.name === name);
    if (location) void props.onSetMockLocation({ location });
  };
  return (
    <>
      <Title text="Геолокация" />
      <Note text={`Город: ${found?.name ?? UNKNOWN}`} />
      <Note text={`ID города: ${found?.id ?? UNKNOWN}`} />
      <Note text={`ID региона: ${found?.regionId ?? UNKNOWN}`} />
      <Note text={`Координаты: ${place}`} />
      <SwitchRow
        title="Подменить локацию:"
        value={isMockLocation}
        onChange={(isEnabled) => void props.onToggleLocationMocking({ isEnabled })}
      />
      <PickerField
        title="Город"
        value={mockedLocation?.name ?? ""}
        disabled={!isMockLocation}
        onAction={() => picker.current?.handleOpen()}
      />
      <Picker
        ref={picker}
        title="Город"
        items={mockLocations.map(({ name = "" }) => name)}
        selectValue={mockedLocation?.name ?? ""}
        searchInputPlaceholder="Название города"
        onAction={choose}
      />
    </>
  );
}

function Times({ title, case: rows }: ToolsProps["infoRest" | "infoSocket"]) {
  const styles = useStyles(createStyles);
  return (
    <Collaps title={title} titleStyle={styles.collaps}>
      {rows.map(({ id, title: name, time }) => (
        <Text key={id} style={styles.name}>
          {name}
          <Text style={styles.time}>{` • ${time}`}</Text>
        </Text>
      ))}
    </Collaps>
  );
}

function Blocks(props: ToolsProps) {
  const styles = useStyles(createStyles);
  const blocks: Record<string, ReactNode> = {
    stand: <StandBlock {...props} />,
    facts: <FactsBlock {...props} />,
    log: <LogSwitcher />,
    config: (
      <>
        <Title text="RemoteConfig" />
        <Note text={`Источник: ${props.configSource || "-"}`} />
        <Button
          main
          text="Подтянуть Remote Config"
          accessibilityLabel="tools_btn_remote_config"
          onAction={() => void props.onUpdateConfig()}
        />
      </>
    ),
    system: <SystemBlock />,
    location: <LocationBlock {...props} />,
    demo: Platform.PlatformType.isIos ? (
      <SwitchRow
        title="Демо-режим на iOS:"
        value={props.isDemoMode}
        onChange={(isEnabled) => void props.onSetDemoMode({ isEnabled })}
      />
    ) : null,
    times: (
      <>
        <Times {...props.infoRest} />
        <Times {...props.infoSocket} />
      </>
    ),
  };
  return Object.entries(blocks).map(([name, block], index) =>
    block ? (
      <Fragment key={name}>
        {index > 0 ? <View style={styles.divider} /> : null}
        <View style={styles.block}>{block}</View>
      </Fragment>
    ) : null,
  );
}

/** What developers need to know of the app, and what they can set in it. */
class Tools extends Component<ToolsProps> {
  componentDidMount() {
    void this.props.loadDevInfo();
  }

  componentDidAppear() {
    void this.props.onOpenTools();
    void this.props.loadDevInfo();
  }

  render() {
    const { isLoadTools, onClose } = this.props;
    return (
      <Screen
        title="Разработчикам"
        header={{ rightItem: isLoadTools ? { loading: true } : undefined }}
        onBack={() => void onClose()}
      >
        <Blocks {...this.props} />
      </Screen>
    );
  }
}

const createStyles = (({ color, simple: { fontSize, fontWeight, indent, lineHeight } }) => ({
  block: { gap: indent.s },
  divider: { height: 1, backgroundColor: color.GRAY_BORDER },
  collaps: { fontSize: fontSize.m, fontWeight: fontWeight.semibold },
  name: { fontSize: fontSize.s, lineHeight: lineHeight.l, color: color.TEXT },
  time: { fontSize: fontSize.xs, color: color.SECONDARY_TEXT },
})) satisfies StyleFactory;

export const ToolsScreen = bind(select, toolsActions, "tools")(BindComponent(Tools, { loadDelay: 400 }));
