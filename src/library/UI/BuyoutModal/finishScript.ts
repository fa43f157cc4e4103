/** What the page says when its finish button was pressed. */
export const FINISHED = "submit";

const SEARCH_MS = 200;

/** Safe inside a script element too, where "</script>" would end it. */
const literal = (text: string) => JSON.stringify(text).replaceAll("<", "\\u003c");

/**
 * Runs in the page of the form: waits for the finish button and reports a press, after the page itself has handled it.
 * A page that tells more than once that it has loaded is watched once.
 */
export const finishScript = (finishButtonId: string): string => `
(function () {
  if (window.isFinishWatched) return;
  window.isFinishWatched = true;
  var search = setInterval(function () {
    var button = document.getElementById(${literal(finishButtonId)});
    if (!button) return;
    clearInterval(search);
    var former = button.onclick;
    button.onclick = function (event) {
      var answer = former ? former.call(this, event) : undefined;
      window.ReactNativeWebView.postMessage(${literal(FINISHED)});
      return answer;
    };
  }, ${SEARCH_MS});
})();
true;`;
