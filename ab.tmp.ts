import { chromium } from "@playwright/test";
import { startStand } from "./server/start";
(async () => {
  const folders = process.argv.slice(3); const rounds = +process.argv[2];
  const servers = await Promise.all(folders.map((folder) => startStand({ folder, port: 0 })));
  const b = await chromium.launch({ executablePath: "/usr/bin/chromium" });
  const all = folders.map(() => ({ script: [] as number[], task: [] as number[], wall: [] as number[], layout: [] as number[] }));
  for (let r = 0; r <= rounds; r++) for (const [i, s] of servers.entries()) {
    const ctx = await b.newContext({ viewport: { width: 390, height: 844 }, locale: "ru-RU", hasTouch: true });
    const page = await ctx.newPage(); const cdp = await ctx.newCDPSession(page);
    await cdp.send("Performance.enable", { timeDomain: "threadTicks" });
    await page.addInitScript(() => { const look = () => { const s = document.getElementById("splash"); if (document.querySelector("img[src*='/pictures/cars/']") && (!s || s.style.opacity === "0")) requestAnimationFrame(() => setTimeout(() => console.debug("STANDS " + performance.now()))); else requestAnimationFrame(look); }; look(); });
    const told = page.waitForEvent("console", (m) => m.text().startsWith("STANDS"));
    await page.goto(`${s.address}/?build=autotesting`, { waitUntil: "commit" });
    const wall = Number((await told).text().slice(7));
    const { metrics } = await cdp.send("Performance.getMetrics");
    const m = (n: string) => (metrics.find((x) => x.name === n)?.value ?? 0) * 1000;
    if (r) { all[i]!.script.push(m("ScriptDuration")); all[i]!.task.push(m("TaskDuration")); all[i]!.wall.push(wall); all[i]!.layout.push(m("LayoutDuration") + m("RecalcStyleDuration")); }
    await ctx.close();
  }
  const med = (v: number[]) => { const s = [...v].sort((a, b) => a - b); return [s[Math.floor(s.length / 4)], s[Math.floor(s.length / 2)]].map((x) => Math.round(x!)).join("/"); };
  for (const [i, f] of folders.entries()) console.log(f, "script q1/med", med(all[i]!.script), "task", med(all[i]!.task), "layout+style", med(all[i]!.layout), "wall", med(all[i]!.wall));
  await b.close(); await Promise.all(servers.map((s) => s.close()));
})();
