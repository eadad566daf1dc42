using NetMessage;
using pv;

namespace Plumefrolic.Pilot;

/// <summary>Ends the program in the middle of holes, and continues after the next login as if nothing had happened.</summary>
sealed class InterruptedRound : Scenario
{
    public override string Name => "continue";

    public override string Summary =>
        "a tour round that is cut off while the ball flies, before a shot and before its pay, and continues each time";

    static CPlayer Golfer => CPlayerManager.MyPlayerInstance()!;

    public override string Run(GamePilot pilot)
    {
        pilot.StartServer();
        CommonSteps.EnterLobby(pilot, eCHAR_TYPE.D02, "Larks");
        TourRound.TeeOff(pilot);
        ScriptedGolfer.PlayHole(pilot, 1);
        WaitForAim(pilot, "the second hole begins", hole: 2, shot: 1);
        ScriptedGolfer.Swing(pilot);
        pilot.WaitSeconds(2f);

        Restart(pilot);
        WaitForAim(pilot, "the ball comes down", hole: 2, shot: 2);
        pilot.WaitSeconds(1f);
        pilot.TakePicture("landed");
        float distanceToCup = CUtil.GetDistXZ(Golfer.m_sBallSourcePosition, CTerrain.Instance.GetHolePos());
        sbyte score = Golfer.GetTotalScore();

        Restart(pilot);
        WaitForAim(pilot, "the golfer stands at the ball", hole: 2, shot: 2);
        pilot.WaitSeconds(1f);
        pilot.TakePicture("aim");
        float distanceAfterRestart = CUtil.GetDistXZ(Golfer.m_sBallSourcePosition, CTerrain.Instance.GetHolePos());
        if (MathF.Abs(distanceAfterRestart - distanceToCup) > 0.01f || Golfer.GetTotalScore() != score)
            throw new PilotException($"The ball lay {distanceToCup} m off the cup, now {distanceAfterRestart} m.");

        int holes = CTerrain.Instance.mCurStage.HoleCount;
        for (int hole = 2; hole <= holes; hole++) ScriptedGolfer.PlayHole(pilot, hole);
        pilot.WaitUntil("the score card is shown", static () => UIWindowManager.Instance?.HoleResult is not null, 60f);
        pilot.Quit();
        CommonSteps.ReturnToRound(pilot);
        CommonSteps.ReturnFromRound(pilot);
        return $"{distanceToCup:0.0} m to go";
    }

    static void Restart(GamePilot pilot)
    {
        pilot.Quit();
        CommonSteps.ReturnToRound(pilot);
    }

    static void WaitForAim(GamePilot pilot, string description, int hole, int shot) =>
        pilot.WaitUntil(description, () => CEngine.Instance!.IsHoleStart()
            && CEngine.Instance.m_nRoundingIndex == hole && CPlayerManager.MyPlayerInstance() is { PlayerState: PLAYERSTATE.PS_AIM } golfer
            && golfer.GetHoleShotCount() == shot, 90f);
}
