/*
 * Plays acts of the story and checks which events complete a task, which take it back and what a
 * reset clears. BeginAct brings a test to the first aim, and then the test either reports an event
 * to the QuestManager itself or lets the golfer swing and waits for the ball to rest. Progress
 * belongs to the round and not to the golfer, so it is read from the managers.
 */
using System.Numerics;
using NetMessage;
using pv;
using Q4.GAME;

namespace Plumefrolic.Tests;

/// <summary>Tasks and scenes of the story that wait for a certain moment of a round.</summary>
public sealed class ActMomentTests : GolferTest
{
    const uint ThinkTwiceTask = 11, LostBallTask = 12;

    static QuestManager Quests => QuestManager.Instance;

    /// <summary>
    /// The order matters: the old round must have given way to the lobby before the mode is set and
    /// the stage starts. The story is switched off for the act, and the method returns only when
    /// the golfer aims, so a test can swing at once.
    /// </summary>
    void BeginAct(uint act)
    {
        CEngine.Instance!.EndGame();
        Pilot.WaitUntil("the lobby is back", static () => Plumefrolic.Pilot.GamePilot.IsInLobby, 60f);
        RoomManager.Instance.SingleGameMode = eSINGLE_GAME_MODE.SINGLE_GAME_MODE_STORY;
        StoryManager.Instance.GetAct(act).bShowStory = false;
        CEngine.Instance.StartActPlay(StoryManager.Instance.GetAct(act).mStageId);
        Pilot.WaitUntil("the golfer aims", static () => CPlayerManager.CurPlayerInstance() is { PlayerState: PLAYERSTATE.PS_AIM }, 60f);
    }

    static void Aim(Vector3 point) => Target.Instance!.SetPosition(point);

    static bool IsDone(uint task) => Quests.GetData(task).mClear;

    /// <summary>
    /// Only the second task in the list, 20, is bound to a hole, the third. Zero binds a task to
    /// none.
    /// </summary>
    [Fact]
    public void A_task_for_one_hole_leaves_other_acts_alone() =>
        Assert.Equal([0u, 3u, 0u, 0u], new uint[] { 21, 20, 22, 32 }.Select(static task => Quests.GetData(task).mHole));

    [Fact]
    public void A_strokes_task_counts_until_the_stroke_is_taken_back()
    {
        BeginAct(1004);
        UI_InGameQuestInfo panel = UIWindowManager.Instance!.InGame!.GetGameUI<UI_InGameQuestInfo>()!;
        panel.ShowMissionPanel(isOn: true);
        Quests.CheckProgressCancelSkill();
        Assert.True(IsDone(ThinkTwiceTask));
        Pilot.Step(2);
        Assert.True(panel.textMission[1].m_Clear.Active);
        // Using the skill after all undoes the task, so a cleared task isn't final while the round
        // goes on.
        Quests.CheckProgressUseSkill();
        Assert.False(IsDone(ThinkTwiceTask));

        // This mirrors the cup at the ball: with the ball at 0 and the cup at 100, the aim is at
        // -100.
        Aim(Golfer.m_sBallSourcePosition * 2f - Cup); // out of bounds, behind the tee
        Swing();
        WaitForRest();
        Assert.True(Golfer.Result.IsLost);
        Assert.True(IsDone(LostBallTask));
        Golfer.PlayMulligan();
        Pilot.WaitUntil("the golfer aims again", static () => Golfer.PlayerState == PLAYERSTATE.PS_AIM);
        Assert.False(IsDone(LostBallTask));
    }

    [Fact]
    public void A_stroke_that_resumes_an_interrupted_round_counts()
    {
        BeginAct(1004);
        QuestManager.ResetTasks(); // after a break, the ball is already in the air, and no golfer has stepped up to it
        Aim(Golfer.m_sBallSourcePosition * 2f - Cup);
        Swing();
        WaitForRest();
        Assert.True(IsDone(LostBallTask));
    }

    [Fact]
    public void A_new_round_keeps_nothing_of_the_last()
    {
        BeginAct(1004);
        Quests.CheckProgressCancelSkill();
        // The moments are loaded anew for each check, so an object from before the reset can't
        // answer for the one after it.
        Assert.True(ActMoments.Load().Has(ThinkTwiceTask));
        QuestManager.ResetTasks();
        Assert.False(ActMoments.Load().Has(ThinkTwiceTask));
    }

    [Fact]
    public void A_story_allows_one_missed_putt_to_be_replayed()
    {
        BeginAct(1001);
        CEngine.Instance!.m_fLongAutoPuttDist = 7f; // the next putt would be given here, but the missed one wasn't
        // The record must be there before InitCourse and NextShot, so that the golfer resumes
        // after two strokes and the first putt below is the third.
        RoomManager.Instance.m_tMyPlayer.mRoundingRecords.mRecords.PushShotRecord(
            new ShotRecord { mHole = 1, mShotCount = 2, CurBallPos = Golfer.m_sBallSourcePosition });
        Golfer.InitCourse();
        Golfer.NextShot();
        for (int stroke = 3; stroke <= 4; stroke++)
        {
            PlaceBall(8f);
            // The cross product with the vertical points sideways, so the aim is at a right angle
            // to the cup, about 2.4 m away for a putt of 8 m, and the ball must miss.
            Aim(Golfer.m_sBallSourcePosition + Vector3.Cross(Cup - Golfer.m_sBallSourcePosition, Vector3.UnitY) * 0.3f);
            Swing();
            WaitForRest();
            Pilot.Step(5);
            Assert.Equal(stroke, Golfer.GetHoleShotCount());
        }
    }
}
