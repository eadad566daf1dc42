using NetMessage;
using Plumefrolic.Desktop;
using Q4;
using static Plumefrolic.DAILY_MISSION_REWARD_STATUS;

namespace Plumefrolic.Tests;

/// <summary>Missions as the game shows them.</summary>
public sealed class MissionListTests : WorldTest
{
    const int Training = 5, First = 50, Second = 51, Third = 52, Last = 53; // to be done 1, 5, 15 and 40 times

    public MissionListTests()
    {
        GameProgram.OpenContent(TextWriter.Null);
        DataLoadManager.Instance.LoadData();
    }

    static MissionManager Missions => MissionManager.Instance;

    static (int, DAILY_MISSION_REWARD_STATUS) Shown => MissionRow.NextSteps(Missions[eMISSION_LIST.CHALLENGE])
        .Select(static row => row.Mission).Where(static mission => mission.GroupId == Training)
        .Select(static mission => (mission.ID, mission.Status)).Single();

    [Fact]
    public void The_next_of_several_rising_goals_is_shown()
    {
        Assert.Equal((First, NOT_CLEAR), Shown);
        Missions.UpdateMission(eMISSION_LIST.CHALLENGE, Training, 6);
        Assert.Equal((First, CLEAR_MISSION), Shown);
        Missions.CompleteMissions(eMISSION_LIST.CHALLENGE, First);
        Assert.Equal((Second, CLEAR_MISSION), Shown);
        Assert.Equal(eTickerType.RED, TickerModel.Instance.GetNode("Mission"));
        Missions.CompleteMissions(eMISSION_LIST.CHALLENGE, Second);
        Assert.Equal((Third, NOT_CLEAR), Shown);
        Assert.Equal(eTickerType.NONE, TickerModel.Instance.GetNode("Mission"));
        Missions.CompleteMissions(eMISSION_LIST.CHALLENGE, Third, Last);
        Assert.Equal((Last, RECEIVED_REWARD), Shown);
    }

    [Fact]
    public void Yesterdays_missions_can_be_done_again()
    {
        Assert.Null(Missions.GetDailyMission(eMISSION_TYPE.TOUR)); // the server hasn't sent any yet
        int tour = Missions[eMISSION_LIST.DAILY].Shown.First(static mission => mission.missionContent == eMISSION_TYPE.TOUR).ID;
        void Tell(int daysAgo, bool isTaken) => Missions.SetMissions(eMISSION_LIST.DAILY, [new MISSION_DAILY_INFO
        {
            missionID = tour, missionCount = 1, isComplete = isTaken, startDate = TimeManager.Instance.GetCurrentTime()
                .AddDays(-daysAgo).DBTIMESTAMP(),
        }]);
        Tell(daysAgo: 0, isTaken: false);
        Assert.Equal(CLEAR_MISSION, Missions.GetDailyMission(eMISSION_TYPE.TOUR)?.Status);
        Tell(daysAgo: 0, isTaken: true);
        Assert.Equal(RECEIVED_REWARD, Missions.GetDailyMission(eMISSION_TYPE.TOUR)?.Status);
        Tell(daysAgo: 1, isTaken: true);
        Assert.Equal(
            (false, 0), (Missions.IsReadyRewardDailyMissionAsType(eMISSION_TYPE.TOUR), Missions[eMISSION_LIST.DAILY].Find(tour)!.Progress));
    }

    /// <summary>After its end, the welcome has no tab that could show the prizes.</summary>
    [Fact]
    public void A_welcomes_waiting_prizes_are_not_announced_after_its_end()
    {
        const int TrainOnce = 1;
        LoginData player = LoginData.Instance;
        DateTime now = TimeManager.Instance.GetCurrentTime();
        (player.careType, player.careId, player.careEndTime) = (eUSER_CRITERION_TYPE.NEW, 1, now.AddDays(1).DBTIMESTAMP());
        Missions.UpdateMission(eMISSION_LIST.CARE, TrainOnce, 1);
        Assert.Equal(eTickerType.RED, TickerModel.Instance.GetNode("Mission"));
        player.careEndTime = now.AddMinutes(-1).DBTIMESTAMP();
        Missions.CheckNotification();
        Assert.Equal(eTickerType.NONE, TickerModel.Instance.GetNode("Mission"));
    }

    [Theory]
    [InlineData(0, false, 400f)]
    [InlineData(0, true, 500f)]
    [InlineData(1, true, 400f)]
    public void The_days_first_box_costs_less_in_the_shop(int daysAgo, bool isBought, float price)
    {
        const int FirstBox = 10;
        CCashShopItemData box = CCashShop.Instance.GetShopItemFromRewardTableId(490001)!;
        Assert.Equal(500f, box.m_itemCost); // the server hasn't sent the day's missions yet
        Missions.SetMissions(eMISSION_LIST.DAILY,
            [new MISSION_DAILY_INFO { missionID = FirstBox, isComplete = isBought,
                startDate = TimeManager.Instance.GetCurrentTime().AddDays(-daysAgo).DBTIMESTAMP() }]);
        Assert.Equal((price, false), (box.m_itemCost, Missions[eMISSION_LIST.DAILY].HasUnclaimedReward));
    }
}
