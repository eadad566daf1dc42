/*
 * Checks how missions count strokes and holes, keep their progress and appear in the panel of a
 * round. Some tests call OnShot, OnHole and OnRound by hand with a made-up round of three holes.
 * Others put a mission into InGameMissionManager.CurrentMissionList and let a swing or the
 * autoplayer drive it. That list, the current task of PlayQuestManager and the profile are reached
 * through shared instances, so a test has to set up what it relies on, and those that show a panel
 * reset the task at the end.
 */
using NetMessage;
using pv;
using Q4.GAME;
using static Plumefrolic.INGAME_MISSION_TYPE;
using Record = Q4.GAME.Record;

namespace Plumefrolic.Tests;

/// <summary>What counts for the missions of a round.</summary>
public sealed class RoundMissionTests : GolferTest
{
    /// <summary>A birdie with one putt, a bogey by way of the sand and the water, and a hole that was given up.</summary>
    static RoundingRecord CreateThreeHoles()
    {
        // The scores are the strokes minus par: 3 - 4 = -1, 5 - 4 = 1 and 7 - 3 = 4, together 4.
        // That is why a ROUND_SCORE of 4 is met and 3 is not.
        var round = new RoundingRecord();
        round.mRecords.PushHoleRecord(new Record
        {
            mHole = 1, mPar = 4, mShotCount = 3, mScore = -1, mHoleOut = true, mholeInCnt = 1, mPuttingCount = 1,
            mPerfectCount = 1, mNiceCount = 1,
            mFairwayOnCnt = 1, mParOn = true, mGreenOnCnt = 1, mApproach3 = 1, mPutt5 = 1,
        });
        round.mRecords.PushHoleRecord(new Record
        {
            mHole = 2, mPar = 4, mShotCount = 5, mScore = 1, mHoleOut = true, mholeInCnt = 1, mPuttingCount = 2,
            mPerfectCount = 1, mGreenOnCnt = 1,
            mApproach10 = 1, mBunckerOnCnt = 1, mWaterOBCnt = 1,
        });
        // Giving up leaves mHoleOut set but mholeInCnt at 0, unlike the two holes before.
        round.mRecords.PushHoleRecord(new Record { mHole = 3, mPar = 3, mShotCount = 7, mScore = 4, mHoleOut = true });
        return round;
    }

    /// <summary>
    /// A count above 0 is a goal to reach, and 0 means that it must not happen. NICESHOT reaches 3
    /// because the two perfect shots count with the nice one. APPROACH_5 is met by mApproach3 but
    /// not by mApproach10, and PUTT_3 by mPutt5: a closer approach and a longer putt fulfil the
    /// easier condition. BOGEY reaches 2 with only one score of exactly 1, so more than the exact
    /// score counts.
    /// </summary>
    [Theory]
    [InlineData(ROUND_SCORE, "4", 1, 0, true)]
    [InlineData(ROUND_SCORE, "3", 1, 0, false)]
    [InlineData(SCORE, "birdie", 1, 0, true)]
    [InlineData(SCORE, "BIRDIE", 2, 0, false)]
    [InlineData(SCORE, "BOGEY", 2, 0, true)]
    [InlineData(SHOT, "NICESHOT", 3, 0, true)]
    [InlineData(SHOT, "PERFECTSHOT", 3, 0, false)]
    [InlineData(SHOT, "ONE_PUTTING", 1, 0, true)]
    [InlineData(SHOT, "ONE_PUTTING", 2, 0, false)]
    [InlineData(SHOT, "PAR_ON", 1, 0, true)]
    [InlineData(SHOT, "PAR_ON", 2, 0, false)]
    [InlineData(SHOT, "APPROACH_5", 1, 0, true)]
    [InlineData(SHOT, "APPROACH_5", 2, 0, false)]
    [InlineData(SHOT, "PUTT_3", 1, 0, true)]
    [InlineData(FIELD, "FAIRWAY", 3, 0, true)]
    [InlineData(FIELD, "BUNKER", 0, 0, false)]
    [InlineData(FIELD, "FAIRWAY_OB", 0, 0, true)]
    [InlineData(FIELD, "WATERHAZARD", 0, 0, false)]
    public void A_round_fulfils_a_mission_or_not(INGAME_MISSION_TYPE type, string condition, int count, int rate, bool isFulfilled)
    {
        InGameMissionBase mission = InGameMissionManager.SetMission(
            new InGameMissionData { missionType = type, missionCondition = condition, missionCount = count, missionRate = rate })!;
        var round = new MissionRound(CreateThreeHoles(), currentHole: null);
        mission.isCheckFail = true;
        mission.OnHole(round);
        mission.OnRound(round);
        Assert.Equal(isFulfilled, mission.IsComplete());
        // Only a broken limit is a failure. A goal that wasn't reached, such as two birdies, is
        // neither complete nor failed.
        Assert.Equal(!isFulfilled && count == 0, mission.IsFail());
    }

    [Fact]
    public void A_putt_from_the_fringe_is_not_an_approach()
    {
        InGameMissionBase average = InGameMissionManager.SetMission(InGameMissionManager.Instance.GetMissionData(22)!)!;
        var notice =
            new sGAME_NOT_GAME_SHOT2 { shotInfo = { startAreaType = (sbyte)eTERRAIN_TYPE.EDGE, endAreaType = (sbyte)eTERRAIN_TYPE.GREEN } };
        var approach = new ShotResult { Notice = notice, Record = new ShotRecord(), EndDistanceToCup = 12f };
        var round = new MissionRound(CreateThreeHoles(), currentHole: null);
        // If this putt counted, the result would be 2 approaches and 13 metres instead of 1 and
        // 12.
        average.OnShot(round, approach with { IsPutting = true, EndDistanceToCup = 1f });
        average.OnShot(round, approach);
        Assert.Equal((1, 12f), (average.missionProgressCount, average.missionAccumulateCount));
    }

    /// <summary>
    /// The current stroke counts at once, and is saved with the round. If the ball is played again, it must not have counted before.
    /// </summary>
    [Fact]
    public void Strokes_count_and_are_kept()
    {
        const int TaskId = 1102;
        RoomManager.Instance.SingleGameMode = eSINGLE_GAME_MODE.SINGLE_GAME_MODE_EVENT;
        PlayQuestManager.Instance.SetCurrentPlayQuest(TaskId, isCleared: false);
        InGameMissionManager missions = InGameMissionManager.Instance;
        missions.ResetMissionData();
        Assert.NotNull(missions.AddMissionData(16)); // perfect shots
        Assert.NotNull(missions.AddMissionData(23)); // metres that the balls run
        Assert.Null(missions.AddMissionData(-1));
        missions.SaveLocalData();
        // Keeps hold of the missions that the stroke will change, because LoadSavedProgress
        // empties the list and fills it with loaded ones.
        InGameMissionBase[] playing = [.. missions.CurrentMissionList];
        // Starts the profile from nothing, so that shotCnt is 1 after this one stroke.
        PlayerProfile.Instance.ClearAllData();
        Swing();
        Pilot.WaitUntil("the ball's way is known", () => playing[0].missionProgressCount == 1);
        float runDistance = playing[1].missionAccumulateCount;
        Assert.InRange(runDistance, 1f, 100f);
        // The stroke already counts in memory, but the saved progress is still that of
        // SaveLocalData above.
        Assert.Equal((0, 0f), LoadSavedProgress());
        // The list now holds the loaded missions with no progress. The played ones must be back
        // before the ball rests, or their progress wouldn't be what is saved.
        missions.CurrentMissionList.Clear();
        missions.CurrentMissionList.AddRange(playing);
        WaitForRest();
        Assert.Equal((1, runDistance), LoadSavedProgress());
        Assert.Equal(1, PlayerProfile.Instance.MyProfileData.playerInfo.shotCnt); // a fair counts for the profile, too

        (int, float) LoadSavedProgress()
        {
            // Without this, the first two entries could still be the played missions and not the
            // loaded ones.
            missions.CurrentMissionList.Clear();
            Assert.True(missions.LoadLocalData());
            return (missions.CurrentMissionList[0].missionProgressCount, missions.CurrentMissionList[1].missionAccumulateCount);
        }
    }

    /// <summary>The next approach may spoil it, so the panel only shows the current value.</summary>
    [Fact]
    public void A_good_average_is_complete_only_after_the_last_hole()
    {
        (InGameMissionBase average, UIIngamePlayQuestMissionInfo panel) = ShowMission(mission: 22);
        (average.missionProgressCount, average.missionAccumulateCount) = (1, 1f);
        // One approach that ended 1 metre from the cup is a good enough average for now, so
        // IsComplete is true while the panel leaves its mark off.
        panel.OnRefresh();
        Assert.True(average.IsComplete());
        Assert.False(panel.m_Lines[0].m_Clear.Active);
        Assert.NotEqual("", panel.m_Lines[0].missionInfoConditionText!.text);
        PlayQuestManager.Instance.ResetCurrentPlayQuest();
    }

    /// <summary>After a break, the round has already fulfilled some of its missions.</summary>
    [Fact]
    public void Only_new_progress_is_announced()
    {
        (InGameMissionBase shots, UIIngamePlayQuestMissionInfo panel) = ShowMission(mission: 15, progress: 2);
        // Two are enough for this mission and were there before Init, so it is marked as done
        // without the effect.
        Assert.True(panel.m_Lines[0].m_Clear.Active);
        Assert.False(panel.m_SuccessEffect.Active);
        // The effect needs a change from open to fulfilled between two refreshes, so the progress
        // first falls to 0 and is shown that way.
        shots.missionProgressCount = 0;
        panel.OnRefresh();
        shots.missionProgressCount = 2;
        panel.OnRefresh();
        Assert.True(panel.m_SuccessEffect.Active);
        panel.OnInitHole(2);
        Assert.True(panel.m_SuccessEffect.Active); // a birdie counts when its hole is over, so it is first shown on the next tee
        // The effect outlasted the start of hole 2; after the player has opened the panel, the
        // next hole begins without it.
        panel.OnClickShowPanel();
        panel.OnInitHole(3);
        Assert.False(panel.m_SuccessEffect.Active);
        PlayQuestManager.Instance.ResetCurrentPlayQuest();
    }

    /// <summary>A player who has just done something for it must see that at the cup.</summary>
    [Fact]
    public void The_task_is_hidden_only_while_the_ball_moves()
    {
        (_, UIIngamePlayQuestMissionInfo panel) = ShowMission(mission: 15);
        PlaceBall(1f);
        Assert.True(panel.IsActive);
        Swing();
        // The panel is still visible until the strike, so its state is only checked once the
        // golfer is in PS_SHOT.
        Pilot.WaitUntil("the ball rolls", static () => Golfer.PlayerState == PLAYERSTATE.PS_SHOT);
        Assert.False(panel.IsActive);
        Pilot.WaitUntil("the ball drops", static () => Golfer.PlayerState == PLAYERSTATE.PS_HOLEIN, 30f);
        Assert.True(panel.IsActive);
        PlayQuestManager.Instance.ResetCurrentPlayQuest();
    }

    /// <summary>
    /// The progress has to be set before Init, since what is fulfilled by then isn't announced as
    /// new. Callers reset the current task when they are done, as it would otherwise remain set.
    /// </summary>
    static (InGameMissionBase Mission, UIIngamePlayQuestMissionInfo Panel) ShowMission(int mission, int progress = 0)
    {
        InGameMissionBase task = InGameMissionManager.SetMission(InGameMissionManager.Instance.GetMissionData(mission)!)!;
        task.missionProgressCount = progress;
        InGameMissionManager.Instance.CurrentMissionList.Add(task);
        PlayQuestManager.Instance.CurrentPlayQuest = new PlayQuestInfoData();
        UIIngamePlayQuestMissionInfo panel = UIWindowManager.Instance!.InGame!.GetGameUI<UIIngamePlayQuestMissionInfo>()!;
        panel.Init();
        return (task, panel);
    }

    [Fact]
    public void Autoplayed_strokes_fulfil_no_mission()
    {
        InGameMissionBase runMission = InGameMissionManager.SetMission(InGameMissionManager.Instance.GetMissionData(23)!)!;
        InGameMissionManager.Instance.CurrentMissionList.Add(runMission);
        Golfer.AutoPlayer.IsAutoPlaying = true;
        // A hole shot count above 1 means that the first stroke is over, so its run would have
        // been added by now.
        Pilot.WaitUntil("the second ball is aimed", static () => Golfer.GetHoleShotCount() > 1, 60f);
        // Autoplay must still be on, or the 0 metres would prove nothing about it.
        Assert.Equal((0f, true), (runMission.missionAccumulateCount, Golfer.IsAutoPlaying));
    }

    /// <summary>Only the player who has struck a ball earns what comes of it.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_mission_counts_for_whoever_struck_the_ball(bool isAutoPlayed)
    {
        InGameMissionBase runMission = InGameMissionManager.SetMission(InGameMissionManager.Instance.GetMissionData(23)!)!;
        InGameMissionManager.Instance.CurrentMissionList.Add(runMission);
        if (isAutoPlayed) Golfer.AutoPlayer.IsAutoPlaying = true;
        else Swing();
        Pilot.WaitUntil("the ball is struck", static () => Golfer.PlayerState == pv.PLAYERSTATE.PS_SHOT, 60f);
        // Switches to the opposite while the ball is moving. A ball struck by hand must still
        // count although autoplay is now on, and an autoplayed one must not count although it is
        // now off.
        Golfer.AutoPlayer.IsAutoPlaying = !isAutoPlayed;
        Pilot.WaitUntil("its way is known", static () => Golfer.GetHoleShotCount() > 1, 60f);
        Assert.Equal(!isAutoPlayed, runMission.missionAccumulateCount > 0f);
    }

    /// <summary>Otherwise, the server would refuse it, and the player would be left in the previous round.</summary>
    [Fact]
    public void A_task_without_tickets_does_not_begin_again()
    {
        PlayQuestManager tasks = PlayQuestManager.Instance;
        // Asks for 200 tickets, more than the player of this test has, so HasTickets is false and
        // StartIngame must not send a request.
        tasks.CurrentPlayQuest = new PlayQuestInfoData { ticketType = eITEM_TYPE.EVENT_TICKET, ticketID = 1, ticketNeedAmount = 200 };
        Assert.False(tasks.HasTickets(eSINGLE_GAME_MODE.SINGLE_GAME_MODE_EVENT));
        Assert.False(tasks.StartIngame(eSINGLE_GAME_MODE.SINGLE_GAME_MODE_EVENT).IsSent);
        tasks.ResetCurrentPlayQuest();
    }
}
