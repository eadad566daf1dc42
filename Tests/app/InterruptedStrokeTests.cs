/*
 * Ends the program around a stroke of a story round, brings it back, and checks which stroke the
 * round continues with. StartStoryRound takes both tests to the first aim on a server that the
 * pilot starts. From there the stroke number tells whether a stroke was kept, given back or
 * counted twice. Kill and Quit end the game, and CommonSteps.ReturnToRound must follow before the
 * players are looked at again.
 */
using System.Numerics;
using NetMessage;
using Plumefrolic.Pilot;
using pv;
using Q4.GAME;

namespace Plumefrolic.Tests;

/// <summary>Rounds that were interrupted while a ball was flying.</summary>
public sealed class InterruptedStrokeTests : IDisposable
{
    readonly GamePilot pilot = new(new PilotOptions(), static _ => { });

    public void Dispose() => pilot.Dispose();

    static bool IsScenePlaying => CInGameDramaStarter.Instance is { IsPlaying: true };

    /// <summary>
    /// The number is that of the stroke being aimed, so it is 1 before the first swing and 2 after
    /// it. A playing scene is ended at each poll, or it could use up the 90 seconds.
    /// </summary>
    void WaitForAim(int stroke) => pilot.WaitUntil("the golfer aims", () =>
    {
        if (IsScenePlaying) CInGameDramaStarter.Instance!.EndDrama();
        return CEngine.Instance!.IsHoleStart() && CPlayerManager.MyPlayerInstance() is { PlayerState: PLAYERSTATE.PS_AIM } golfer
            && golfer.GetHoleShotCount() == stroke;
    }, 90f);

    void StartStoryRound()
    {
        pilot.StartServer();
        CommonSteps.EnterLobby(pilot, eCHAR_TYPE.D01, "Larks");
        CNetwork.Instance.GAME_REQ_SINGLE_GAME_START(1001, [eCHAR_TYPE.D01], eSINGLE_GAME_MODE.SINGLE_GAME_MODE_STORY);
        WaitForAim(stroke: 1);
    }

    /// <summary>Otherwise, it would count as already given back, and never come.</summary>
    [Fact]
    public void A_missed_putt_returned_by_the_story_is_returned_after_a_break_too()
    {
        StartStoryRound();
        CPlayer golfer = CPlayerManager.MyPlayerInstance()!;
        // Stroke 2 is entered by hand as ending where the ball already lies, so the putt below is
        // the third on a par 4.
        RoomManager.Instance.m_tMyPlayer.mRoundingRecords.mRecords.PushShotRecord(
            new ShotRecord { mHole = 1, mPar = 4, mShotCount = 2, CurBallPos = golfer.m_sBallSourcePosition });
        golfer.InitCourse();
        golfer.NextShot();
        PlacedShot.PlaceBall(5f);
        Vector3 ball = golfer.m_sBallSourcePosition;
        // The cross product with the upward axis is level and at right angles to the line to the
        // hole. On flat ground with the hole 5 away, the target lies 1.5 to the side of the ball,
        // so the putt misses.
        Target.Instance!.SetPosition(ball + Vector3.Cross(CTerrain.Instance.GetHolePos() - ball, Vector3.UnitY) * 0.3f);
        golfer.ShotButtonAction();
        pilot.WaitUntil("the ball rests", static () => CPlayerManager.MyPlayerInstance()!.PlayerState == PLAYERSTATE.PS_SHOTEND, 60f);
        // The ball rests, but the story has not returned it yet. Back in the round, the aim must
        // be at stroke 3 again and not at 4.
        pilot.Kill();
        CommonSteps.ReturnToRound(pilot);
        WaitForAim(stroke: 3);
    }

    [Fact]
    public void A_story_scene_waits_for_a_ball_still_in_flight()
    {
        StartStoryRound();
        ScriptedGolfer.Swing(pilot);
        WaitForAim(stroke: 2);
        pilot.WaitSeconds(0.5f);
        // WaitForAim ends scenes until the golfer aims, but one may still start in the half second
        // after it.
        if (IsScenePlaying) CInGameDramaStarter.Instance!.EndDrama();
        ScriptedGolfer.AimShort();
        ScriptedGolfer.Swing(pilot);
        pilot.WaitUntil("the ball flies", static () => CPlayerManager.MyPlayerInstance()!.PlayerState == PLAYERSTATE.PS_SHOT);
        pilot.Quit();
        CommonSteps.ReturnToRound(pilot);
        // While the round loads there may be no player yet, hence the null check.
        pilot.WaitUntil("the ball is seen at rest", static () => CPlayerManager.MyPlayerInstance()?.PlayerState == PLAYERSTATE.PS_SHOTEND,
            60f);
        // Two swings lead to 3. With 2 the interrupted stroke would be lost, and with 4 it would
        // count twice.
        Assert.Equal(3, CPlayerManager.MyPlayerInstance()!.GetHoleShotCount());
    }
}
