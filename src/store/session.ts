import { Navigation } from "@/services/Navigation";
import { perUser } from "./memory";
import type { GetState } from "./types";

/** What an action is begun for, besides its user. */
interface Purpose {
  /** The car on the card, or the one that a list has put in its place. */
  car?: true;
  /** The chat on screen, by its key. */
  chat?: string;
  /** What the list of cars looks for, and its order. */
  search?: true;
  /** The order that is to be paid. */
  order?: true;
  /** The screen that the user has before him, until something covers it; a named one, until it closes. */
  screen?: true | string;
  /** A name for all runs of a job of which only the latest counts. */
  latest?: string;
  /** A guest may sign in meanwhile, and goes on as a user. */
  login?: true;
  /** What everybody may see is shown to whoever is here by then. */
  isPublic?: true;
}

/** How often each job has begun. */
const runs = new Map<string, number>();
/** Each user has another one. */
const visit = perUser(() => ({}));

/**
 * Against races, for whatever waits: taken before the first wait, it tells afterwards whether the user is still here,
 * and what the action was begun for. When they aren't, nothing more is to be opened, sent, stored or said.
 */
export function watch(getState: GetState, purpose: Purpose = {}): () => boolean {
  const { car, chat, search, order, screen, latest, login, isPublic } = purpose;
  if (latest !== undefined) runs.set(latest, (runs.get(latest) ?? 0) + 1);
  const read = () => {
    const { options, searcher, orderInfo } = getState();
    return [
      latest !== undefined && runs.get(latest),
      car && searcher.opening,
      search && searcher.filter,
      search && options.sortType,
      order && orderInfo,
    ];
  };
  const getOpening = () => screen && Navigation.getOpening(screen === true ? undefined : screen);
  const opening = getOpening();
  const own = visit();
  const { isAuth } = getState().options;
  const isSameUser = () => {
    const now = getState().options.isAuth;
    return visit() === own && (now === isAuth || (login === true && now));
  };
  const before = read();
  return () => {
    return (
      (isPublic || isSameUser()) &&
      // A link may come before the first screen.
      (opening === undefined || getOpening() === opening) &&
      (chat === undefined || getState().chat.targetIdChat === chat) &&
      read().every((value, place) => value === before[place])
    );
  };
}
