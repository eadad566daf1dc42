namespace Plumefrolic.Server;

/// <summary>The missions of a running event, some for each day and some with increasing goals.</summary>
sealed class EventGoals(Prizes prizes, TimeProvider clock) : IDeedCounter
{
    /// <summary>Stored separately from the normal daily missions.</summary>
    sealed class EventMission : MISSION_DAILY_INFO;

    readonly EventCalendar events = new("MISSION", clock);
    readonly MissionBoard<EventMission> day = new("EVENT_DAILY_MISSION_TABLE", "DAILY_MISSION", clock);
    readonly GoalBoard board = new(1, [.. MissionRow.Read("EVENT_GAME_MISSION_TABLE")]);

    DateTime? EventStart => events.Running?.Start;

    DateTime Required => EventStart ?? throw new Refusal(eNETWORK_ERROR_MSG.NERR_NOT_EXIST_EVENT_MISSION);

    public void Count(Player player, Deed deed)
    {
        if (EventStart is not { } start) return;
        foreach (EventMission mission in day.Count(player.Account, deed))
            player.Tell(new sGAME_NOT_EVENT_DAILY_MISSION_UPDATE { missionInfo = ToClientInfo(mission) });
        foreach ((int group, int count) in board.Count(player.Account, start, deed))
            player.Tell(new sGAME_NOT_EVENT_MISSION_PROGRESS_SAVE { missionGroupId = group, count = count });
    }

    static DAILY_MISSION_INFO ToClientInfo(MISSION_DAILY_INFO mission) => new()
    {
        missionID = mission.missionID, isMissionComplete = mission.isComplete, completeMissionDate = mission.startDate,
        missionCount = (byte)Math.Min(mission.missionCount, byte.MaxValue),
    };

    public void List(Player player, sGAME_REQ_EVENT_DAILY_MISSION_INFO request, sGAME_ANS_EVENT_DAILY_MISSION_INFO answer)
    {
        _ = Required;
        answer.eventDailyMissionInfos.AddRange(day.Of(player.Account).Select(ToClientInfo));
    }

    public void List(Player player, sGAME_REQ_EVENT_MISSION_INFO request, sGAME_ANS_EVENT_MISSION_INFO answer) =>
        board.Tell(player.Account, Required, answer.eventMissionProgressList, answer.eventMissionCompletedList);

    public void Reward(Player player, sGAME_REQ_EVENT_DAILY_MISSION_COMPLETE request, sGAME_ANS_EVENT_DAILY_MISSION_COMPLETE answer)
    {
        _ = Required;
        answer.rewardInfo = prizes.Pay(player, day.Claim(player.Account, request.missionId));
        answer.eventDailyMissionInfo = ToClientInfo(day.Of(player.Account).First(mission => mission.missionID == request.missionId));
    }

    public void Reward(Player player, sGAME_REQ_EVENT_MISSION_COMPLETE request, sGAME_ANS_EVENT_MISSION_COMPLETE answer) =>
        (answer.missionId, answer.rewardItem) =
            (request.missionId, prizes.Pay(player, board.Claim(player.Account, Required, request.missionId)));

    public void RewardAll(Player player, sGAME_REQ_EVENT_MISSION_COMPLETE_ALL request, sGAME_ANS_EVENT_MISSION_COMPLETE_ALL answer)
    {
        DateTime start = Required;
        answer.missionIds = board.Waiting(player.Account, start, request.missionIds);
        answer.rewardItem = answer.missionIds.ConvertAll(id => prizes.Pay(player, board.Claim(player.Account, start, id)));
    }
}
