namespace Plumefrolic.Server;

/// <summary>The daily and weekly missions.</summary>
sealed class Missions(Prizes prizes, Visits visits, TimeProvider clock) : IDeedCounter
{
    readonly MissionBoard<MISSION_DAILY_INFO> dailyMissions = new("MISSION_DAILY_TABLE", "DAILY_MISSION", clock);
    readonly MissionBoard<MISSION_WEEKLY_INFO> weeklyMissions = new("MISSION_WEEKLY_TABLE", "WEEKLY_MISSION", clock);

    public void Count(Player player, Deed deed)
    {
        foreach (MISSION_DAILY_INFO mission in dailyMissions.Count(player.Account, deed))
        {
            player.Tell(new sGAME_NOT_MISSION_DAILY_UPDATE { missionDailyInfo = mission });
            if (dailyMissions.IsReached(mission)) player.Account.ReportDeed(eMISSION_TYPE.DAILY_MISSION, eMISSION_SUBTYPE.COMPLETE);
        }
        foreach (MISSION_WEEKLY_INFO mission in weeklyMissions.Count(player.Account, deed))
            player.Tell(new sGAME_NOT_MISSION_WEEKLY_UPDATE { missionWeeklyInfo = mission });
    }

    /// <summary>Also counts the login for the new day, because a running game repeats this request at midnight.</summary>
    public void List(Player player, sGAME_REQ_MISSION_DAILY_INFO request, sGAME_ANS_MISSION_DAILY_INFO answer)
    {
        visits.CountDay(player.Account);
        answer.missionDailyInfo.AddRange(dailyMissions.Of(player.Account));
    }

    public void List(Player player, sGAME_REQ_MISSION_WEEKLY_INFO request, sGAME_ANS_MISSION_WEEKLY_INFO answer) =>
        answer.missionWeeklyInfo.AddRange(weeklyMissions.Of(player.Account));

    public void Reward(Player player, sGAME_REQ_MISSION_DAILY_COMPLETE request, sGAME_ANS_MISSION_DAILY_COMPLETE answer) =>
        (answer.missionID, answer.rewardInfo) = (request.missionID,
            prizes.Pay(player, dailyMissions.Claim(player.Account, request.missionID)));

    public void Reward(Player player, sGAME_REQ_MISSION_WEEKLY_COMPLETE request, sGAME_ANS_MISSION_WEEKLY_COMPLETE answer) =>
        (answer.missionID, answer.rewardInfo) = (request.missionID,
            prizes.Pay(player, weeklyMissions.Claim(player.Account, request.missionID)));

    public void RewardAll(Player player, sGAME_REQ_MISSION_DAILY_COMPLETE_ALL request, sGAME_ANS_MISSION_DAILY_COMPLETE_ALL answer)
    {
        answer.missionIds = dailyMissions.GetUnpaid(player.Account);
        answer.rewardItem = answer.missionIds.ConvertAll(id => prizes.Pay(player, dailyMissions.Claim(player.Account, id)));
    }

    public void RewardAll(Player player, sGAME_REQ_MISSION_WEEKLY_COMPLETE_ALL request, sGAME_ANS_MISSION_WEEKLY_COMPLETE_ALL answer)
    {
        answer.missionIds = weeklyMissions.GetUnpaid(player.Account);
        answer.rewardItem = answer.missionIds.ConvertAll(id => prizes.Pay(player, weeklyMissions.Claim(player.Account, id)));
    }

    /// <summary>Counts visits to menus by destination.</summary>
    public void CountMenuVisit(Player player, sGAME_REQ_MISSION_APPROACH_PROGRESS request, sGAME_ANS_MISSION_APPROACH_PROGRESS answer)
    {
        if (request.missionType is > eAPPROACH_MISSION.NONE and < eAPPROACH_MISSION.MAX)
            player.Account.ReportDeed(eMISSION_TYPE.MENU, eMISSION_SUBTYPE.MOVE, place: request.missionType);
    }
}
