namespace Plumefrolic.Server;

/// <summary>The missions of the day and of the week.</summary>
sealed class Missions(TimeProvider clock) : IDeedCounter
{
    readonly MissionBoard<MISSION_DAILY_INFO> day = new("MISSION_DAILY_TABLE", 1, clock);
    readonly MissionBoard<MISSION_WEEKLY_INFO> week = new("MISSION_WEEKLY_TABLE", 7, clock);

    public void Count(Player player, Deed deed)
    {
        foreach (MISSION_DAILY_INFO mission in day.Count(player.Account, deed))
        {
            player.Tell(new sGAME_NOT_MISSION_DAILY_UPDATE { missionDailyInfo = mission });
            if (day.IsReached(mission)) player.Account.Did(eMISSION_TYPE.DAILY_MISSION, eMISSION_SUBTYPE.COMPLETE);
        }
        foreach (MISSION_WEEKLY_INFO mission in week.Count(player.Account, deed))
            player.Tell(new sGAME_NOT_MISSION_WEEKLY_UPDATE { missionWeeklyInfo = mission });
    }

    public void List(Player player, sGAME_REQ_MISSION_DAILY_INFO request, sGAME_ANS_MISSION_DAILY_INFO answer) =>
        answer.missionDailyInfo.AddRange(day.Of(player.Account));

    public void List(Player player, sGAME_REQ_MISSION_WEEKLY_INFO request, sGAME_ANS_MISSION_WEEKLY_INFO answer) =>
        answer.missionWeeklyInfo.AddRange(week.Of(player.Account));

    public void Reward(Player player, sGAME_REQ_MISSION_DAILY_COMPLETE request, sGAME_ANS_MISSION_DAILY_COMPLETE answer) =>
        (answer.missionID, answer.rewardInfo) = (request.missionID, day.Reward(player.Account, request.missionID));

    public void Reward(Player player, sGAME_REQ_MISSION_WEEKLY_COMPLETE request, sGAME_ANS_MISSION_WEEKLY_COMPLETE answer) =>
        (answer.missionID, answer.rewardInfo) = (request.missionID, week.Reward(player.Account, request.missionID));

    public void RewardAll(Player player, sGAME_REQ_MISSION_DAILY_COMPLETE_ALL request, sGAME_ANS_MISSION_DAILY_COMPLETE_ALL answer) =>
        (answer.missionIds, answer.rewardItem) = day.RewardAll(player.Account);

    public void RewardAll(Player player, sGAME_REQ_MISSION_WEEKLY_COMPLETE_ALL request, sGAME_ANS_MISSION_WEEKLY_COMPLETE_ALL answer) =>
        (answer.missionIds, answer.rewardItem) = week.RewardAll(player.Account);
}
