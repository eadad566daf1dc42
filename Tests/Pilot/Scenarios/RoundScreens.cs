using Engine;
using NetMessage;
using pv;
using Q4;

namespace Plumefrolic.Pilot;

/// <summary>Shows the HUD in all its states on the first hole, so that its developers don't have to play for long to see them.</summary>
sealed class RoundScreens : Scenario
{
    const uint FrontNineStage = 1010;

    public override string Name => "hud";

    public override string Summary => "the round's screen: aiming, from above, swinging, flying, pausing";

    long garbagePerFrame;

    static CPlayer? Golfer => CPlayerManager.CurPlayerInstance();

    public override string Run(GamePilot pilot)
    {
        pilot.EnterLobby();
        CEngine.Instance!.StartGuestPlay(eCHAR_TYPE.D01, FrontNineStage, 1);
        pilot.WaitUntil("the hole is announced", static () => Golfer is { PlayerState: PLAYERSTATE.PS_INTRO }, 60f);
        pilot.WaitSeconds(1.5f);
        pilot.TakePicture("hole");
        WaitForAim(pilot);
        pilot.WaitSeconds(2f);
        pilot.TakePicture("aim");
        CompleteMission(pilot);
        var coursePoint = new System.Numerics.Vector2(Engine.Screen.Width * 0.6f, Engine.Screen.Height * 0.55f);
        pilot.Tap(coursePoint);
        pilot.WaitSeconds(1.5f);
        pilot.TakePicture("above");
        pilot.Tap("CameraButton");
        pilot.WaitSeconds(1.5f);
        pilot.TakePicture("on-high");
        pilot.Tap(coursePoint);
        pilot.WaitSeconds(1f);
        pilot.Tap("BTN_DRAW");
        pilot.WaitSeconds(0.5f);
        pilot.TakePicture("spin");
        pilot.Tap("BTN_DRAW");
        pilot.Tap("PauseButton");
        pilot.WaitSeconds(0.5f);
        pilot.TakePicture("pause");
        pilot.Tap("OnClickOption");
        pilot.WaitSeconds(0.5f);
        pilot.Tap("TabLanguage");
        pilot.Tap("OnClickUnitMeterOn");
        pilot.TakePicture("options");
        pilot.Tap("OnClickClose");
        pilot.WaitSeconds(0.5f);
        pilot.Tap("OnClickStay");
        pilot.WaitSeconds(0.5f);
        Swing(pilot);
        WaitForAim(pilot);
        pilot.WaitSeconds(1f);
        pilot.TakePicture("second");
        return $"{UICanvases.DrawCalls} draw calls, and {garbagePerFrame} bytes of garbage a frame while the gauge runs";
    }

    /// <summary>Completes the mission for a new friend, as if a friend had just accepted.</summary>
    static void CompleteMission(GamePilot pilot)
    {
        LoginData.Instance.teamName = "Larks";
        MissionManager missions = MissionManager.Instance;
        CChallengeMissionInfo goal =
            missions[eMISSION_LIST.CHALLENGE].VisibleMissions.First(static goal => goal.missionContent == eMISSION_TYPE.GETFRIEND);
        missions.SetChallengeMissions([], []);
        missions.UpdateMission(eMISSION_LIST.CHALLENGE, goal.GroupId, goal.count);
        pilot.WaitSeconds(0.8f);
        pilot.TakePicture("mission");
        LoginData.Instance.teamName = "";
        pilot.WaitSeconds(1f);
    }

    static void WaitForAim(GamePilot pilot) =>
        pilot.WaitUntil("the golfer aims", static () => Golfer is { PlayerState: PLAYERSTATE.PS_AIM }, 60f);

    static long MeasureGarbage(GamePilot pilot)
    {
        const int Frames = 10;
        long bytesBefore = GC.GetAllocatedBytesForCurrentThread();
        pilot.Step(Frames);
        return (GC.GetAllocatedBytesForCurrentThread() - bytesBefore) / Frames;
    }

    void Swing(GamePilot pilot)
    {
        pilot.Tap("BTN_SHOT");
        pilot.WaitUntil("the gauge runs", static () => Golfer is { PlayerState: PLAYERSTATE.PS_ACCURACY });
        pilot.WaitSeconds(0.3f);
        pilot.TakePicture("out");
        garbagePerFrame = MeasureGarbage(pilot);
        pilot.WaitUntil("the cursor is back", static () => CGauge.Instance.IsGaugeShotAble()
            && CGauge.Instance.GetCursorTime() <= CGauge.GetBarGaugeImpactTime() + 0.05f);
        pilot.Tap("BTN_SHOT");
        pilot.TakePicture("stopped");
        pilot.WaitUntil("the ball flies", static () => Golfer is { PlayerState: PLAYERSTATE.PS_SHOT });
        pilot.WaitSeconds(0.6f);
        pilot.TakePicture("struck");
        pilot.WaitSeconds(2f);
        pilot.TakePicture("flight");
        pilot.WaitUntil("the ball rests", static () => Golfer is { PlayerState: PLAYERSTATE.PS_SHOTEND }, 60f);
        pilot.WaitSeconds(0.5f);
        pilot.TakePicture("rests");
    }
}
