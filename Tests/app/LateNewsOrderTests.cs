using NetMessage;
using Q4;
using static NetMessage.eSERVER_GAME_ANS;

namespace Plumefrolic.Tests;

/// <summary>While an answer is awaited, others wait. What is older and about the same thing is still heard before it.</summary>
public sealed class LateNewsOrderTests : ConnectedLobby
{
    static readonly DBTIMESTAMP Today = new DateTime(2026, 3, 4, 12, 0, 0).DBTIMESTAMP();

    public LateNewsOrderTests()
    {
        TimeManager.Instance.SetStartTimeAsLogin(Today);
        MissionManager.Instance.ForgetDay(); // or it would ask how the new one stands
    }

    void Hear(eSERVER_GAME_ANS awaited, params AsyncSocketClass[] messages)
    {
        CNetwork network = CNetwork.Instance;
        using (TriggerSequenceHandle sequence =
            network.mSeqProcess.BeginTriggerSequence(new PacketErrorTrigger(static () => Assert.Fail("Nothing was refused.")))!)
            sequence.PushWaitTrigger(awaited);
        foreach (AsyncSocketClass message in messages) network.PushNotice(message);
        pilot.Seconds(0.5f);
        Assert.False(network.mSeqProcess.IsWait);
    }

    /// <summary>The day's first login tells of the points for it before the game has asked how the season stands.</summary>
    [Fact]
    public void Points_of_the_season_count_once()
    {
        BirdiePassDataManager.Instance.SetServerInfo(new BIRDIE_PASS_INFO { birdiePassId = 16 }, []);
        Hear(GAME_ANS_BIRDIE_PASS_MISSION,
            new sGAME_NOT_BIRDIE_PASS_MISSION_UPDATE
            {
                updateMissionInfo = new BIRDIE_PASS_MISSION_INFO { missionID = 1, missionCount = 1 },
                addedSeasonPoint = 10
            },
            new sGAME_ANS_BIRDIE_PASS_MISSION { birdiePassInfo = new BIRDIE_PASS_INFO { birdiePassId = 16, seasonPoint = 10 } });
        Assert.Equal(10, BirdiePassDataManager.Instance.BirdiePassServerInfo!.seasonPoint);
    }

    /// <summary>After a reconnection everything is asked for anew, and the player may be quicker.</summary>
    [Fact]
    public void What_has_just_been_taken_does_not_wait_again()
    {
        var done = new MISSION_DAILY_INFO { missionID = 1, missionCount = 1, startDate = Today };
        MissionManager missions = MissionManager.Instance;
        missions.SetMissions(eMISSION_LIST.DAILY, [done]);
        Hear(GAME_ANS_MISSION_DAILY_COMPLETE, new sGAME_ANS_MISSION_DAILY_INFO { missionDailyInfo = [done] },
            new sGAME_ANS_MISSION_DAILY_COMPLETE { missionID = 1 });
        Assert.False(missions[eMISSION_LIST.DAILY].HasWaiting);

        StartQuestManager journey = StartQuestManager.Instance;
        journey.mStartQuestState = eORB_JOURNEY_STATE.eORB_JOURNEY_DICE;
        var stop = new DICE_MISSION_CLIENT_INFO { round = 1, board = 3, missionId = 1, missionCount = 1 };
        journey.CurrentDiceMissionInfo = stop;
        Hear(GAME_ANS_DICE_MISSION_REWARD, new sGAME_ANS_DICE_MISSION_INFO { diceMissionInfo = stop }, new sGAME_ANS_DICE_MISSION_REWARD());
        Assert.True(journey.CanRoll);
    }

    /// <summary>With the answer that was lost, the game would offer the day again, and the next day it would find one missing.</summary>
    [Fact]
    public void Days_that_were_taken_as_the_line_broke_are_heard_of_when_it_is_back()
    {
        CNetwork.Instance.PushNotice(new sGAME_ANS_RECONNECT());
        pilot.Step(5);
        Assert.Contains($"{eSERVER_GAME_REQ.GAME_REQ_DAILY_LOGIN_INFO}", said);
        Assert.Contains($"{eSERVER_GAME_REQ.GAME_REQ_CONTINUE_LOGIN_INFO}", said);
    }

    [Fact]
    public void A_day_that_has_just_been_taken_does_not_wait_again()
    {
        static CONTINUE_LOGIN_CHAR_INFO Track(byte days) =>
            new() { charType = eCHAR_TYPE.D02, charState = eCONTINUE_LOGIN_STATE.eCONTINUE_LOGIN_PROGRESS, bestLoginCount = days };
        Hear(GAME_ANS_CONTINUE_LOGIN_COMPLETE,
            new sGAME_ANS_CONTINUE_LOGIN_INFO { charInfos = [Track(3), .. Enumerable.Repeat(new CONTINUE_LOGIN_CHAR_INFO(), 5)] },
            new sGAME_ANS_CONTINUE_LOGIN_COMPLETE { charInfo = Track(4) });
        Assert.Equal(4, ContinueLoginEventManager.Instance.CurrentReceivedDay);
        Hear(GAME_ANS_DAILY_LOGIN_COMPLETE, new sGAME_ANS_DAILY_LOGIN_INFO { dailyLoginCount = 3, lastDailyLoginTime = Today },
            new sGAME_ANS_DAILY_LOGIN_COMPLETE { dailyLoginCount = 4, lastDailyLoginTime = Today });
        Assert.Equal(4, DailyLoginRewardManager.Instance.LoginCount);
    }

    /// <summary>What a match has paid may come just as the player opens the box.</summary>
    [Fact]
    public void A_box_that_has_just_been_opened_is_not_full_again()
    {
        Hear(GAME_ANS_MATCH_BOX_OPEN,
            new sGAME_NOT_MATCH_INFO_UPDATE { matchInfo = new sCACHE_MATCH_INFO { matchBoxLevel = 1, matchBoxCoin = 1000 } },
            new sGAME_ANS_MATCH_BOX_OPEN { newBoxLv = 1, rewards = [new ITEM_INFO { itemType = (byte)eITEM_TYPE.GOLD, itemCount = 1 }] });
        Assert.False(MatchModeManager.Instance.IsMatchCoinBoxReceivedPossible());
    }

    /// <summary>The server pays all that it knows to be done, also what the game hasn't heard of yet.</summary>
    [Fact]
    public void A_prize_that_came_before_the_news_of_its_mission_stays_taken()
    {
        MissionManager missions = MissionManager.Instance;
        missions.SetMissions(eMISSION_LIST.DAILY, [new MISSION_DAILY_INFO { missionID = 1, startDate = Today }]);
        Hear(GAME_ANS_MISSION_DAILY_COMPLETE_ALL,
            new sGAME_NOT_MISSION_DAILY_UPDATE
            {
                missionDailyInfo =
                new MISSION_DAILY_INFO { missionID = 1, missionCount = 1, startDate = Today }
            },
            new sGAME_ANS_MISSION_DAILY_COMPLETE_ALL
            {
                missionIds = [1],
                rewardItem = [[new ITEM_INFO { itemType = (byte)eITEM_TYPE.GOLD, itemCount = 200 }]]
            });
        Assert.Equal(DAILY_MISSION_REWARD_STATUS.RECEIVED_REWARD, missions[eMISSION_LIST.DAILY].Find(1)!.Status);
    }

    [Fact]
    public void An_error_that_nobody_awaits_refuses_nothing_else_but_is_told()
    {
        Hear(GAME_ANS_MISSION_DAILY_COMPLETE,
            new sGAME_ANS_MISSION_APPROACH_PROGRESS { err = (ushort)eNETWORK_ERROR_MSG.NERR_DBPROC },
            new sGAME_ANS_MISSION_DAILY_COMPLETE { missionID = 1 });
        Assert.NotNull(UIWindowManager.Instance!.GetPopup<UIMessageBoxOK>());
    }
}
