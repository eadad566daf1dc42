using System.Text.Json.Nodes;
using Engine;
using NetMessage;
using Plumefrolic.Pilot;
using Q4;
using vexa;

namespace Plumefrolic.Tests;

public sealed class NoticeAfterLoginTests : IDisposable, IVEXABridgeNativeCaller
{
    readonly GamePilot pilot = new(new PilotOptions(), static _ => { });
    readonly HashSet<int> scheduledNotices = [];

    public void Dispose()
    {
        Loop.Pause(false);
        pilot.Dispose();
    }

    public JsonObject callNative(JsonObject call)
    {
        if ($"{call["method"]}" == "registerLocalPush") scheduledNotices.Add((int)call["localPush"]!["noticeID"]!);
        if ($"{call["method"]}" == "unregisterLocalPush") scheduledNotices.Remove((int)call["noticeID"]!);
        return [];
    }

    [Fact]
    public void Turning_away_during_the_login_still_schedules_notices()
    {
        using var device = new DeviceTime("2026-05-01T09:00:00"); // in the last seconds of a day, nothing is left to plan
        pilot.EnterLobby();
        VEXABridgePlugin.nativeCaller = this;
        GameOptionManager.Instance.EnableNightPush = true;
        SceneLogin.Enter();
        pilot.WaitUntil("the login is there", static () => CSceneMgr.Instance.CurrentScene is SceneLogin { IsLoadCompleted: true });
        HotTimeData.Instance.SetHotTimeTimeTableFromServer([]);
        Loop.Pause(true);
        LoginData.Instance.teamName = "Larks";
        DateTime midnight = TimeManager.Instance.GetCurrentTime().Date.AddDays(1);
        HotTimeData.Instance.SetHotTimeTimeTableFromServer([new HOTTIME_DATA
        {
            gameMode = (byte)eTOTAL_GAME_MODE.MATCH, multiplyValue = 2f, startTime = midnight.AddSeconds(-1)
                .DBTIMESTAMP(), closeTime = midnight.DBTIMESTAMP(),
        }]);
        SceneLogin.EnterLobby();
        pilot.WaitUntil("the notice is planned", () => scheduledNotices.Contains((int)eLOCAL_PUSH_MODE_TYPE.HOTTIME));
    }
}
