import { useEffect, useEffectEvent } from "react";
import { CreditStatus } from "@/library/constants/cars";
import { PlaceApp } from "@/library/constants/places";
import { BindComponent } from "@/library/screens";
import { images, type StyleFactory, useStyles } from "@/library/theme";
import { Button } from "@/library/UI/Button";
import { Notice } from "@/library/UI/Notice";
import { PromoFlyer } from "@/library/UI/PromoFlyer";
import { Screen } from "@/library/UI/Screen";
import { Text } from "@/library/UI/Text";
import { View } from "@/library/UI/View";
import { Config } from "@/services/Config";
import { Platform } from "@/services/Platform";
import { UserList } from "@/smartComponents/UserList";
import { type BoundProps, bind } from "@/store/bind";
import { slPosCreditRequestStatus } from "@/store/selectors/creditStatus";
import type { RootState } from "@/store/types";
import { walletActions } from "./actions";
import { Transaction } from "./components/Transaction";
import { slFlyerForWallet, slTransactionHistory } from "./selectors";
import { WALLET_GET_TRANSACTIONS } from "./types";

const select = (state: RootState) => ({
  posStatus: slPosCreditRequestStatus(state),
  transactionHistory: slTransactionHistory(state),
  flyer: slFlyerForWallet(state),
});

type WalletProps = BoundProps<ReturnType<typeof select>, typeof walletActions>;

const REFRESH_MS = 30_000;
const POSITIONS = [1, 0];
const ARG = { place: PlaceApp.wallet };

function Wallet(props: WalletProps) {
  const { transactionHistory, onGetTransactions, onClose } = props;
  const refresh = useEffectEvent(() => void onGetTransactions({ isFon: true }));
  useEffect(() => {
    const timer = setInterval(() => refresh(), REFRESH_MS);
    return () => clearInterval(timer);
  }, []);
  return (
    <Screen isList title="Мой счет" onBack={() => void onClose()}>
      <UserList
        requests={[WALLET_GET_TRANSACTIONS]}
        loads="opened"
        needsLogin
        onLoad={() => onGetTransactions({ isFon: true })}
        onRefresh={() => onGetTransactions()}
        empty={
          <Notice
            image={images.IMG_DUMMY_HISTORY}
            title="У вас пока нет операций"
            text={`Здесь будут показаны все движения денежных средств на вашем счете в ${Platform.appName}`}
          />
        }
        data={transactionHistory}
        ListHeaderComponent={<Top {...props} />}
        renderItem={({ item }) => <Transaction {...item} />}
      />
    </Screen>
  );
}

/** What stands above the movements: offers, and the way to a manager. */
function Top({ flyer, onOpenPromo, onClosePromo, ...manager }: WalletProps) {
  const styles = useStyles(createStyles);
  return (
    <View style={styles.top}>
      {POSITIONS.map((position) => {
        const shown = flyer[position];
        return (
          shown && (
            <PromoFlyer
              {...shown}
              key={shown.id}
              type={shown.type || "v3"}
              style={styles.flyer}
              analyticsArg={ARG}
              onOpenPromo={(opened) => void onOpenPromo(opened)}
              onClose={(closed) => void onClosePromo(closed)}
            />
          )
        );
      })}
      <ManagerLink {...manager} />
      <Text i18n heading={2} style={styles.title}>
        История операций
      </Text>
    </View>
  );
}

type Manager = Pick<WalletProps, "posStatus" | "onOpenSupport" | "onOpenCreditChat">;

/** What there is to talk about depends on the loan that the user has asked for. */
function ManagerLink({ posStatus: { status }, onOpenSupport, onOpenCreditChat }: Manager) {
  const styles = useStyles(createStyles);
  if (status === CreditStatus.approved) {
    const repay = () => void onOpenCreditChat({ info: "repayment" });
    return <Button simple text="Вернуть кредитные средства" style={styles.link} onAction={repay} />;
  }
  const isOpen = status === CreditStatus.none || status === CreditStatus.created;
  if (!isOpen || !Config.config.deeplink.link.supportChat) return null;
  const ask = () => void onOpenSupport({ info: "info" });
  return <Button simple text="Связаться с менеджером" style={styles.link} onAction={ask} />;
}

export const WalletScreen = bind(select, walletActions, "wallet")(BindComponent(Wallet));

const createStyles = (({ color, simple: { fontSize, fontWeight, indent, itemHeight } }) => ({
  top: { paddingTop: indent.l },
  flyer: { marginBottom: indent.m },
  link: { alignSelf: "center", height: itemHeight.normal, justifyContent: "center", paddingHorizontal: indent.l },
  title: {
    marginTop: indent.s,
    marginHorizontal: indent.l,
    color: color.TEXT,
    fontSize: fontSize.big,
    fontWeight: fontWeight.semibold,
  },
})) satisfies StyleFactory;
