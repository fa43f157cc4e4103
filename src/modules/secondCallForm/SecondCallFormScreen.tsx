import { keepPreviousData } from "@tanstack/react-query";
import { useEffect, useEffectEvent, useRef, useState } from "react";
import { errorsOf, type Id, RestV2 } from "@/api";
import { BindComponent } from "@/library/screens";
import { Notice } from "@/library/UI/Notice";
import { Screen } from "@/library/UI/Screen";
import { Skeleton } from "@/library/UI/Skeleton";
import { TextMask } from "@/library/Utils/TextMask";
import { useBackKey } from "@/platform/navigator/useBackKey";
import { Config } from "@/services/Config";
import { Platform } from "@/services/Platform";
import { useQuery } from "@/services/queries";
import { type BoundProps, bind } from "@/store/bind";
import type { RootState } from "@/store/types";
import { secondCallFormActions } from "./actions";
import { Form } from "./components/Form";
import { StatusInfo } from "./components/StatusInfo";
import { PHONE } from "./personalInfo";
import { slApplicationId, slHasAnswers } from "./selectors";

/** Whether the application may still be completed. With `hasForm` the form stays while another one is checked. */
const useCheck = (applicationId = "", hasForm: boolean) =>
  useQuery({
    queryKey: ["checkCreditLeadApplication", applicationId],
    queryFn: () => RestV2.request("checkCreditLeadApplication", { applicationId }),
    enabled: applicationId !== "",
    retry: 1,
    // A form that is being filled in isn't taken away again.
    staleTime: Number.POSITIVE_INFINITY,
    placeholderData: hasForm ? keepPreviousData : undefined,
  });

/** Another number once the answers are gone: what stands in the fields must not outlast them. */
function useSitting(hasAnswers: boolean): number {
  const [seen, setSeen] = useState({ hasAnswers, sitting: 0 });
  if (seen.hasAnswers !== hasAnswers) setSeen({ hasAnswers, sitting: seen.sitting + Number(!hasAnswers) });
  return seen.sitting;
}

/** Calls when the user signs out, or another one takes his place. */
function useLeaving(userId: Id | undefined, onLeave: () => void): void {
  const known = useRef(userId);
  const leave = useEffectEvent(onLeave);
  useEffect(() => {
    if (known.current !== undefined && known.current !== userId) leave();
    known.current = userId;
  }, [userId]);
}

const select = (state: RootState) => ({
  // Not that of the screen: another link may have come since it was opened, and this one is sent.
  applicationId: slApplicationId(state),
  hasAnswers: slHasAnswers(state),
  userId: state.user.id,
});

type SecondCallFormProps = BoundProps<ReturnType<typeof select>, typeof secondCallFormActions>;

/** What the bank asks its client before it decides about his loan. */
function SecondCallForm({ applicationId, hasAnswers, userId, ...actions }: SecondCallFormProps) {
  const [isSent, setSent] = useState(false);
  const { data, isError, error, isFetching, isPending, refetch } = useCheck(applicationId, !isSent);
  // Without a network the question waits, and nothing is known of the link.
  const isLoading = isPending && Boolean(applicationId);
  const sitting = useSitting(hasAnswers);
  // The next link after a form that was sent opens a new one.
  const isDone = isSent && !applicationId;

  const close = () => void actions.onClose();
  // The application and the answers are his.
  useLeaving(userId, close);
  useBackKey(() => {
    if (isDone || isLoading || isError) close();
    return true;
  });
  if (!isDone && !isLoading && !isError && (!applicationId || data?.isValid)) {
    const outcome = {
      onSuccess: () => setSent(true),
      // It may have come too late: the form can stay open for days.
      onRefused: (reason?: string) => reason && applicationId && void refetch(),
    };
    return <Form key={sitting} onClose={close} onSendForm={() => actions.onSendForm(outcome)} />;
  }
  const code = errorsOf(error)[0]?.code;
  const isKnown = code === "ApplicationExist";
  return (
    <Screen
      title="Анкета клиента"
      onBack={close}
      header={{ rightItem: isFetching ? { loading: true } : undefined }}
      scroll={{ contentContainerStyle: isLoading ? undefined : CENTRED }}
    >
      {isDone ? (
        <StatusInfo type="success" title="Спасибо! Менеджер свяжется с вами в ближайшее время" />
      ) : isLoading ? (
        <Loading />
      ) : isError && !code ? (
        // Nobody has said anything about the link.
        <Notice title="Не удалось загрузить" onRetry={() => void refetch()} />
      ) : (
        <StatusInfo
          type={isKnown ? "warning" : "error"}
          title={
            isKnown
              ? `Вы уже отправили данные в ${Platform.appName}, менеджер свяжется с вами в ближайшее время`
              : "Ссылка, по которой вы перешли, устарела"
          }
          text={`Для ${isKnown ? "самостоятельной связи" : "связи"} с менеджером напишите в чат ${Platform.appName} или позвоните по телефону\n${phoneLink()}`}
          btnText="Написать менеджеру"
          onAction={() => void actions.onGoToCreditChat()}
        />
      )}
    </Screen>
  );
}

const CENTRED = { flexGrow: 1, justifyContent: "center" } as const;

function phoneLink(): string {
  const { phoneSupportSecondCall: phone } = Config.config.constants;
  return `[${TextMask.getMaskedValue(phone, PHONE)}](tel:${phone})`;
}

const BARS = ["40%", "70%", "40%", "70%", "90%", "60%", "50%", "80%"] as const;

function Loading() {
  return (
    <Skeleton enabled>
      {BARS.map((width, place) => (
        <Skeleton.View
          // biome-ignore lint/suspicious/noArrayIndexKey: the index is its identity
          key={place}
          width={width}
          height={16}
          style={{ marginTop: place === 2 || place === 6 ? 32 : 12 }}
        />
      ))}
    </Skeleton>
  );
}

export const SecondCallFormScreen = bind(
  select,
  secondCallFormActions,
  "secondCallForm",
)(BindComponent(SecondCallForm, { isBack: false }));
