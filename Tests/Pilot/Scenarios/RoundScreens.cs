using Engine;
using NetMessage;
using pv;
using Q4;

namespace Plumefrolic.Pilot;

/// <summary>Shows the HUD in all its states on the first hole, so that its developers don't have to play for long to see them.</summary>
sealed class RoundScreens : Scenario
{
    const uint FrontNine = 1010;

    public override string Name => "hud";

    public override string Summary => "the round's screen: aiming, from above, swinging, flying, pausing";

    long garbage;

    static CPlayer? Golfer => CPlayerManager.CurPlayerInstance();

    public override string Fly(GamePilot pilot)
    {
        pilot.EnterLobby();
        CEngine.Instance!.StartGuestPlay(eCHAR_TYPE.D01, FrontNine, 1);
        pilot.Until("the hole is announced", static () => Golfer is { PlayerState: PLAYERSTATE.PS_INTRO }, 60f);
        pilot.Seconds(1.5f);
        pilot.Picture("hole");
        UntilAim(pilot);
        pilot.Seconds(2f);
        pilot.Picture("aim");
        TellOfMission(pilot);
        var course = new System.Numerics.Vector2(Engine.Screen.Width * 0.6f, Engine.Screen.Height * 0.55f);
        pilot.Tap(course);
        pilot.Seconds(1.5f);
        pilot.Picture("above");
        pilot.Tap("CameraButton");
        pilot.Seconds(1.5f);
        pilot.Picture("on-high");
        pilot.Tap(course);
        pilot.Seconds(1f);
        pilot.Tap("BTN_DRAW");
        pilot.Seconds(0.5f);
        pilot.Picture("spin");
        pilot.Tap("BTN_DRAW");
        pilot.Tap("PauseButton");
        pilot.Seconds(0.5f);
        pilot.Picture("pause");
        pilot.Tap("OnClickOption");
        pilot.Seconds(0.5f);
        pilot.Tap("TabLanguage");
        pilot.Tap("OnClickUnitMeterOn");
        pilot.Picture("options");
        pilot.Tap("OnClickClose");
        pilot.Seconds(0.5f);
        pilot.Tap("OnClickStay");
        pilot.Seconds(0.5f);
        Swing(pilot);
        UntilAim(pilot);
        pilot.Seconds(1f);
        pilot.Picture("second");
        return $"{UICanvases.DrawCalls} draw calls, and {garbage} bytes of garbage a frame while the gauge runs";
    }

    /// <summary>Completes the mission for a new friend, as if a friend had just accepted.</summary>
    static void TellOfMission(GamePilot pilot)
    {
        LoginData.Instance.teamName = "Larks";
        MissionManager missions = MissionManager.Instance;
        CChallengeMissionInfo goal =
            missions[eMISSION_LIST.CHALLENGE].Shown.First(static goal => goal.missionContent == eMISSION_TYPE.GETFRIEND);
        missions.SetChallengeMissions([], []);
        missions.UpdateMission(eMISSION_LIST.CHALLENGE, goal.GroupId, goal.count);
        pilot.Seconds(0.8f);
        pilot.Picture("mission");
        LoginData.Instance.teamName = "";
        pilot.Seconds(1f);
    }

    static void UntilAim(GamePilot pilot) =>
        pilot.Until("the golfer aims", static () => Golfer is { PlayerState: PLAYERSTATE.PS_AIM }, 60f);

    static long Garbage(GamePilot pilot)
    {
        const int Frames = 10;
        long before = GC.GetAllocatedBytesForCurrentThread();
        pilot.Step(Frames);
        return (GC.GetAllocatedBytesForCurrentThread() - before) / Frames;
    }

    void Swing(GamePilot pilot)
    {
        pilot.Tap("BTN_SHOT");
        pilot.Until("the gauge runs", static () => Golfer is { PlayerState: PLAYERSTATE.PS_ACCURACY });
        pilot.Seconds(0.3f);
        pilot.Picture("out");
        garbage = Garbage(pilot);
        pilot.Until("the cursor is back", static () => CGauge.Instance.IsGaugeShotAble()
            && CGauge.Instance.GetCursorTime() <= CGauge.GetBarGaugeImpactTime() + 0.05f);
        pilot.Tap("BTN_SHOT");
        pilot.Picture("stopped");
        pilot.Until("the ball flies", static () => Golfer is { PlayerState: PLAYERSTATE.PS_SHOT });
        pilot.Seconds(0.6f);
        pilot.Picture("struck");
        pilot.Seconds(2f);
        pilot.Picture("flight");
        pilot.Until("the ball rests", static () => Golfer is { PlayerState: PLAYERSTATE.PS_SHOTEND }, 60f);
        pilot.Seconds(0.5f);
        pilot.Picture("rests");
    }
}
