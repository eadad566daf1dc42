namespace Plumefrolic.Server;

/// <summary>The missions of a running event, some for each day and some with increasing goals.</summary>
sealed class EventGoals(Prizes prizes, TimeProvider clock) : IDeedCounter
{
    /// <summary>Stored separately from the normal daily missions.</summary>
    sealed class EventMission : MISSION_DAILY_INFO;

    readonly EventCalendar events = new("MISSION", clock);
    readonly MissionBoard<EventMission> dailyMissions = new("EVENT_DAILY_MISSION_TABLE", "DAILY_MISSION", clock);
    readonly GoalBoard goals = new(1, [.. MissionRow.Read("EVENT_GAME_MISSION_TABLE")]);

    DateTime? EventStart => events.Running?.Start;

    DateTime RequiredEventStart => EventStart ?? throw new Refusal(eNETWORK_ERROR_MSG.NERR_NOT_EXIST_EVENT_MISSION);

    public void Count(Player player, Deed deed)
    {
        if (EventStart is not { } start) return;
        foreach (EventMission mission in dailyMissions.Count(player.Account, deed))
            player.Tell(new sGAME_NOT_EVENT_DAILY_MISSION_UPDATE { missionInfo = ToClientInfo(mission) });
        foreach ((int group, int count) in goals.Count(player.Account, start, deed))
            player.Tell(new sGAME_NOT_EVENT_MISSION_PROGRESS_SAVE { missionGroupId = group, count = count });
    }

    static DAILY_MISSION_INFO ToClientInfo(MISSION_DAILY_INFO mission) => new()
    {
        missionID = mission.missionID, isMissionComplete = mission.isComplete, completeMissionDate = mission.startDate,
        missionCount = (byte)Math.Min(mission.missionCount, byte.MaxValue),
    };

    public void List(Player player, sGAME_REQ_EVENT_DAILY_MISSION_INFO request, sGAME_ANS_EVENT_DAILY_MISSION_INFO answer)
    {
        _ = RequiredEventStart;
        answer.eventDailyMissionInfos.AddRange(dailyMissions.Of(player.Account).Select(ToClientInfo));
    }

    public void List(Player player, sGAME_REQ_EVENT_MISSION_INFO request, sGAME_ANS_EVENT_MISSION_INFO answer) =>
        goals.FillProgress(player.Account, RequiredEventStart, answer.eventMissionProgressList, answer.eventMissionCompletedList);

    public void Reward(Player player, sGAME_REQ_EVENT_DAILY_MISSION_COMPLETE request, sGAME_ANS_EVENT_DAILY_MISSION_COMPLETE answer)
    {
        _ = RequiredEventStart;
        answer.rewardInfo = prizes.Pay(player, dailyMissions.Claim(player.Account, request.missionId));
        answer.eventDailyMissionInfo = ToClientInfo(dailyMissions.Of(player.Account)
            .First(mission => mission.missionID == request.missionId));
    }

    public void Reward(Player player, sGAME_REQ_EVENT_MISSION_COMPLETE request, sGAME_ANS_EVENT_MISSION_COMPLETE answer) =>
        (answer.missionId, answer.rewardItem) =
            (request.missionId, prizes.Pay(player, goals.Claim(player.Account, RequiredEventStart, request.missionId)));

    public void RewardAll(Player player, sGAME_REQ_EVENT_MISSION_COMPLETE_ALL request, sGAME_ANS_EVENT_MISSION_COMPLETE_ALL answer)
    {
        DateTime start = RequiredEventStart;
        answer.missionIds = goals.GetUnpaid(player.Account, start, request.missionIds);
        answer.rewardItem = answer.missionIds.ConvertAll(id => prizes.Pay(player, goals.Claim(player.Account, start, id)));
    }
}
