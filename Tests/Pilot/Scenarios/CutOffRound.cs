/*
 * Stops the game at three awkward moments of a tour round and checks that the round goes on from
 * there. Fly plays hole 1, quits during the first shot of hole 2, quits again before the second
 * shot, and finally quits at the score card before the pay is collected. Restart brings the player
 * back into the round, and UntilAim waits for the expected hole and shot.
 */
using NetMessage;
using pv;

namespace Plumefrolic.Pilot;

/// <summary>Ends the program in the middle of holes, and continues after the next login as if nothing had happened.</summary>
sealed class CutOffRound : Scenario
{
    public override string Name => "continue";

    public override string Summary =>
        "a tour round that is cut off while the ball flies, before a shot and before its pay, and continues each time";

    static CPlayer Golfer => CPlayerManager.MyPlayerInstance()!;

    public override string Fly(GamePilot pilot)
    {
        pilot.StartServer();
        Newcomer.EnterLobby(pilot, eCHAR_TYPE.D02, "Larks");
        TourRound.TeeOff(pilot);
        ScriptedGolfer.PlayHole(pilot, 1);
        UntilAim(pilot, "the second hole begins", hole: 2, shot: 1);
        ScriptedGolfer.Swing(pilot);
        pilot.Seconds(2f);

        Restart(pilot);
        // Shot 2 is expected although the game stopped in mid-flight, so the first swing must
        // still count after the restart.
        UntilAim(pilot, "the ball comes down", hole: 2, shot: 2);
        pilot.Seconds(1f);
        pilot.Picture("landed");
        // Distance and score are kept in locals across the second restart, to be compared with
        // what the restored round reports.
        float toGo = CUtil.GetDistXZ(Golfer.m_sBallSourcePosition, CTerrain.Instance.GetHolePos());
        sbyte score = Golfer.GetTotalScore();

        Restart(pilot);
        UntilAim(pilot, "the golfer stands at the ball", hole: 2, shot: 2);
        pilot.Seconds(1f);
        pilot.Picture("aim");
        float again = CUtil.GetDistXZ(Golfer.m_sBallSourcePosition, CTerrain.Instance.GetHolePos());
        // The distance may differ by up to 0.01, but the total score must be exactly the same.
        if (MathF.Abs(again - toGo) > 0.01f || Golfer.GetTotalScore() != score)
            throw new PilotFault($"The ball lay {toGo} m off the cup, now {again} m.");

        int holes = CTerrain.Instance.mCurStage.HoleCount;
        // Hole 2 is played on from its second shot, and the remaining holes follow from their
        // tees.
        for (int hole = 2; hole <= holes; hole++) ScriptedGolfer.PlayHole(pilot, hole);
        pilot.Until("the score card is shown", static () => UIWindowManager.Instance?.HoleResult is not null, 60f);
        pilot.Quit();
        Newcomer.ReturnToRound(pilot);
        Newcomer.CollectPay(pilot);
        return $"{toGo:0.0} m to go";
    }

    static void Restart(GamePilot pilot)
    {
        pilot.Quit();
        Newcomer.ReturnToRound(pilot);
    }

    /// <summary>
    /// A missing player simply counts as not ready, so the wait can span the time in which the
    /// round is being restored.
    /// </summary>
    static void UntilAim(GamePilot pilot, string what, int hole, int shot) => pilot.Until(what, () => CEngine.Instance!.IsHoleStart()
        && CEngine.Instance.m_nRoundingIndex == hole && CPlayerManager.MyPlayerInstance() is { PlayerState: PLAYERSTATE.PS_AIM } golfer
        && golfer.GetHoleShotCount() == shot, 90f);
}
