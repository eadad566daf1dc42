using NetMessage;
using Plumefrolic.Desktop;
using Q4;
using static Plumefrolic.DAILY_MISSION_REWARD_STATUS;

namespace Plumefrolic.Tests;

/// <summary>Missions as the game shows them.</summary>
public sealed class MissionListTests : WorldTest
{
    const int TrainingGroup = 5, FirstStep = 50, SecondStep = 51, ThirdStep = 52, LastStep = 53; // to be done 1, 5, 15 and 40 times

    public MissionListTests()
    {
        GameProgram.OpenContent(TextWriter.Null);
        DataLoadManager.Instance.LoadData();
    }

    static MissionManager Missions => MissionManager.Instance;

    static (int, DAILY_MISSION_REWARD_STATUS) ShownStep => MissionRow.CreateGroupRows(Missions[eMISSION_LIST.CHALLENGE])
        .Select(static row => row.Mission).Where(static mission => mission.GroupId == TrainingGroup)
        .Select(static mission => (mission.ID, mission.Status)).Single();

    [Fact]
    public void The_next_of_several_rising_goals_is_shown()
    {
        Assert.Equal((FirstStep, NOT_CLEAR), ShownStep);
        Missions.UpdateMission(eMISSION_LIST.CHALLENGE, TrainingGroup, 6);
        Assert.Equal((FirstStep, CLEAR_MISSION), ShownStep);
        Missions.CompleteMissions(eMISSION_LIST.CHALLENGE, FirstStep);
        Assert.Equal((SecondStep, CLEAR_MISSION), ShownStep);
        Assert.Equal(eTickerType.RED, TickerModel.Instance.GetNode("Mission"));
        Missions.CompleteMissions(eMISSION_LIST.CHALLENGE, SecondStep);
        Assert.Equal((ThirdStep, NOT_CLEAR), ShownStep);
        Assert.Equal(eTickerType.NONE, TickerModel.Instance.GetNode("Mission"));
        Missions.CompleteMissions(eMISSION_LIST.CHALLENGE, ThirdStep, LastStep);
        Assert.Equal((LastStep, RECEIVED_REWARD), ShownStep);
    }

    [Fact]
    public void Yesterdays_missions_can_be_done_again()
    {
        Assert.Null(Missions.GetDailyMission(eMISSION_TYPE.TOUR)); // the server hasn't sent any yet
        int tourMission = Missions[eMISSION_LIST.DAILY].VisibleMissions.First(static mission =>
            mission.missionContent == eMISSION_TYPE.TOUR).ID;
        void SetTourMission(int daysAgo, bool isRewardTaken) => Missions.SetMissions(eMISSION_LIST.DAILY, [new MISSION_DAILY_INFO
        {
            missionID = tourMission, missionCount = 1, isComplete = isRewardTaken, startDate = TimeManager.Instance.GetCurrentTime()
                .AddDays(-daysAgo).DBTIMESTAMP(),
        }]);
        SetTourMission(daysAgo: 0, isRewardTaken: false);
        Assert.Equal(CLEAR_MISSION, Missions.GetDailyMission(eMISSION_TYPE.TOUR)?.Status);
        SetTourMission(daysAgo: 0, isRewardTaken: true);
        Assert.Equal(RECEIVED_REWARD, Missions.GetDailyMission(eMISSION_TYPE.TOUR)?.Status);
        SetTourMission(daysAgo: 1, isRewardTaken: true);
        Assert.Equal(
            (false, 0), (Missions.IsReadyRewardDailyMissionAsType(eMISSION_TYPE.TOUR),
                Missions[eMISSION_LIST.DAILY].Find(tourMission)!.Progress));
    }

    /// <summary>After its end, the welcome has no tab that could show the prizes.</summary>
    [Fact]
    public void A_welcomes_waiting_prizes_are_not_announced_after_its_end()
    {
        const int TrainOnceMission = 1;
        LoginData loginData = LoginData.Instance;
        DateTime now = TimeManager.Instance.GetCurrentTime();
        (loginData.careType, loginData.careId, loginData.careEndTime) = (eUSER_CRITERION_TYPE.NEW, 1, now.AddDays(1).DBTIMESTAMP());
        Missions.UpdateMission(eMISSION_LIST.CARE, TrainOnceMission, 1);
        Assert.Equal(eTickerType.RED, TickerModel.Instance.GetNode("Mission"));
        loginData.careEndTime = now.AddMinutes(-1).DBTIMESTAMP();
        Missions.CheckNotification();
        Assert.Equal(eTickerType.NONE, TickerModel.Instance.GetNode("Mission"));
    }

    [Theory]
    [InlineData(0, false, 400f)]
    [InlineData(0, true, 500f)]
    [InlineData(1, true, 400f)]
    public void The_days_first_box_costs_less_in_the_shop(int daysAgo, bool isFirstBoxBought, float price)
    {
        const int FirstBoxMission = 10;
        CCashShopItemData boxOffer = CCashShop.Instance.GetShopItemFromRewardTableId(490001)!;
        Assert.Equal(500f, boxOffer.m_itemCost); // the server hasn't sent the day's missions yet
        Missions.SetMissions(eMISSION_LIST.DAILY,
            [new MISSION_DAILY_INFO { missionID = FirstBoxMission, isComplete = isFirstBoxBought,
                startDate = TimeManager.Instance.GetCurrentTime().AddDays(-daysAgo).DBTIMESTAMP() }]);
        Assert.Equal((price, false), (boxOffer.m_itemCost, Missions[eMISSION_LIST.DAILY].HasUnclaimedReward));
    }
}
