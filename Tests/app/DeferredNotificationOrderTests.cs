using NetMessage;
using Q4;
using static NetMessage.eSERVER_GAME_ANS;

namespace Plumefrolic.Tests;

/// <summary>
/// While the game waits for an answer, other messages wait, too. Older ones about the same thing must still be handled before it.
/// </summary>
public sealed class DeferredNotificationOrderTests : ConnectedLobbyTest
{
    static readonly DBTIMESTAMP Today = new DateTime(2026, 3, 4, 12, 0, 0).DBTIMESTAMP();

    public DeferredNotificationOrderTests()
    {
        TimeManager.Instance.SetStartTimeAsLogin(Today);
        MissionManager.Instance.InvalidateDay(); // otherwise, the game would request the missions of the new day
    }

    void ReceiveWhileAwaiting(eSERVER_GAME_ANS awaitedAnswer, params AsyncSocketClass[] messages)
    {
        CNetwork network = CNetwork.Instance;
        using (TriggerSequenceHandle sequence =
            network.mSeqProcess.BeginTriggerSequence(new PacketErrorTrigger(static () => Assert.Fail("Nothing was refused.")))!)
            sequence.PushWaitTrigger(awaitedAnswer);
        foreach (AsyncSocketClass message in messages) network.PushNotice(message);
        pilot.WaitSeconds(0.5f);
        Assert.False(network.mSeqProcess.IsWait);
    }

    /// <summary>The day's first login reports its points before the game has requested the state of the season.</summary>
    [Fact]
    public void Season_points_count_once()
    {
        BirdiePassDataManager.Instance.SetServerInfo(new BIRDIE_PASS_INFO { birdiePassId = 16 }, []);
        ReceiveWhileAwaiting(GAME_ANS_BIRDIE_PASS_MISSION,
            new sGAME_NOT_BIRDIE_PASS_MISSION_UPDATE
            {
                updateMissionInfo = new BIRDIE_PASS_MISSION_INFO { missionID = 1, missionCount = 1 },
                addedSeasonPoint = 10
            },
            new sGAME_ANS_BIRDIE_PASS_MISSION { birdiePassInfo = new BIRDIE_PASS_INFO { birdiePassId = 16, seasonPoint = 10 } });
        Assert.Equal(10, BirdiePassDataManager.Instance.BirdiePassServerInfo!.seasonPoint);
    }

    /// <summary>After a reconnection everything is requested again, and the player may be faster.</summary>
    [Fact]
    public void A_reward_just_taken_is_not_offered_again()
    {
        var completedMission = new MISSION_DAILY_INFO { missionID = 1, missionCount = 1, startDate = Today };
        MissionManager missions = MissionManager.Instance;
        missions.SetMissions(eMISSION_LIST.DAILY, [completedMission]);
        ReceiveWhileAwaiting(GAME_ANS_MISSION_DAILY_COMPLETE, new sGAME_ANS_MISSION_DAILY_INFO { missionDailyInfo = [completedMission] },
            new sGAME_ANS_MISSION_DAILY_COMPLETE { missionID = 1 });
        Assert.False(missions[eMISSION_LIST.DAILY].HasUnclaimedReward);

        StartQuestManager journey = StartQuestManager.Instance;
        journey.mStartQuestState = eORB_JOURNEY_STATE.eORB_JOURNEY_DICE;
        var diceMission = new DICE_MISSION_CLIENT_INFO { round = 1, board = 3, missionId = 1, missionCount = 1 };
        journey.CurrentDiceMissionInfo = diceMission;
        ReceiveWhileAwaiting(GAME_ANS_DICE_MISSION_REWARD, new sGAME_ANS_DICE_MISSION_INFO { diceMissionInfo = diceMission },
            new sGAME_ANS_DICE_MISSION_REWARD());
        Assert.True(journey.CanRoll);
    }

    /// <summary>If the answer was lost, the game would offer the day again, and find one missing the next day.</summary>
    [Fact]
    public void Days_taken_as_the_connection_broke_are_confirmed_when_it_returns()
    {
        CNetwork.Instance.PushNotice(new sGAME_ANS_RECONNECT());
        pilot.Step(5);
        Assert.Contains($"{eSERVER_GAME_REQ.GAME_REQ_DAILY_LOGIN_INFO}", logLines);
        Assert.Contains($"{eSERVER_GAME_REQ.GAME_REQ_CONTINUE_LOGIN_INFO}", logLines);
    }

    [Fact]
    public void A_day_just_taken_is_not_offered_again()
    {
        static CONTINUE_LOGIN_CHAR_INFO CreateProgress(byte days) =>
            new() { charType = eCHAR_TYPE.D02, charState = eCONTINUE_LOGIN_STATE.eCONTINUE_LOGIN_PROGRESS, bestLoginCount = days };
        ReceiveWhileAwaiting(GAME_ANS_CONTINUE_LOGIN_COMPLETE,
            new sGAME_ANS_CONTINUE_LOGIN_INFO { charInfos = [CreateProgress(3), .. Enumerable.Repeat(new CONTINUE_LOGIN_CHAR_INFO(), 5)] },
            new sGAME_ANS_CONTINUE_LOGIN_COMPLETE { charInfo = CreateProgress(4) });
        Assert.Equal(4, ContinueLoginEventManager.Instance.CurrentReceivedDay);
        ReceiveWhileAwaiting(GAME_ANS_DAILY_LOGIN_COMPLETE,
            new sGAME_ANS_DAILY_LOGIN_INFO { dailyLoginCount = 3, lastDailyLoginTime = Today },
            new sGAME_ANS_DAILY_LOGIN_COMPLETE { dailyLoginCount = 4, lastDailyLoginTime = Today });
        Assert.Equal(4, DailyLoginRewardManager.Instance.LoginCount);
    }

    /// <summary>The pay of a match may arrive just when the player opens the box.</summary>
    [Fact]
    public void A_box_just_opened_is_not_full_again()
    {
        ReceiveWhileAwaiting(GAME_ANS_MATCH_BOX_OPEN,
            new sGAME_NOT_MATCH_INFO_UPDATE { matchInfo = new sCACHE_MATCH_INFO { matchBoxLevel = 1, matchBoxCoin = 1000 } },
            new sGAME_ANS_MATCH_BOX_OPEN { newBoxLv = 1, rewards = [new ITEM_INFO { itemType = (byte)eITEM_TYPE.GOLD, itemCount = 1 }] });
        Assert.False(MatchModeManager.Instance.IsMatchCoinBoxReceivedPossible());
    }

    /// <summary>The server pays all missions that it knows to be complete, even if the game hasn't heard of that yet.</summary>
    [Fact]
    public void A_prize_stays_taken_when_its_missions_news_come_late()
    {
        MissionManager missions = MissionManager.Instance;
        missions.SetMissions(eMISSION_LIST.DAILY, [new MISSION_DAILY_INFO { missionID = 1, startDate = Today }]);
        ReceiveWhileAwaiting(GAME_ANS_MISSION_DAILY_COMPLETE_ALL,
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
    public void An_unexpected_error_refuses_no_other_request_but_is_logged()
    {
        ReceiveWhileAwaiting(GAME_ANS_MISSION_DAILY_COMPLETE,
            new sGAME_ANS_MISSION_APPROACH_PROGRESS { err = (ushort)eNETWORK_ERROR_MSG.NERR_DBPROC },
            new sGAME_ANS_MISSION_DAILY_COMPLETE { missionID = 1 });
        Assert.NotNull(UIWindowManager.Instance!.GetPopup<UIMessageBoxOK>());
    }
}
