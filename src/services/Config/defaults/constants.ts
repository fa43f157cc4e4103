/** Times in milliseconds, page sizes and retries: the tables of numbers that the remote configuration may replace. */
export const tables = {
  constantLimit: { amountComplain: 10, authPhoneAttemptSMS: 2 },
  rating: { amountOpenInfoCarForRating: 10, amountDayAwaitRating: 5 },
  timeConstant: {
    timeClickStream: 10_000,
    timeForceUpdateApp: 3 * 24 * 60 * 60 * 1000,
    timeLiveTyping: 5100,
    timeUpdateAvatar: 10 * 60 * 1000,
    timePingSocket: 9000,
    timeAwaitKavoIdRequest: 500,
    timeDeeplinkAwait: 1000,
    timeComplain: 1,
  },
  constantListing: { amountChannel: 15, amountCardCar: 12, amountMsgInPage: 25, amountAd: 10 },
  socket: {
    default: { countAttempt: 5, timeAwait: 2000 },
    publishMsg: { countAttempt: 3, timeAwait: 2000 },
    timeReconnect: 2000,
    timeLoaderAwait: 2000,
    maxRetry: 5000,
    urlTurbine: "turbine/websocket",
  },
};

/** The remote configuration can't replace these. */
export const rest = { default: { countAttempt: 5, timeAwait: 2000 }, timeAwaitNetwork: 4000 };
