namespace Plumefrolic.Server;

/// <summary>The journey: ten laps around the lake, in which the player rolls a die and completes a mission at each stop.</summary>
sealed class Journey(Prizes prizes) : IDeedCounter
{
    const int StopsPerLap = 28, DieFaces = 6;

    /// <param name="IsGoal">Whether the stop is a fixed goal, which is shown from the start. The die can't move the player past it.</param>
    sealed record Stop(int Group, bool IsGoal, bool IsEnd);

    sealed record StopMission(int Id, int Group, Deed CountedDeed, int Goal, Payment Prize);

    readonly Dictionary<(int Lap, int Stop), Stop> stops = TableRow.Read("DICE_BOARD_TABLE").ToDictionary(
        static row => (row.Int("ROUND"), row.Int("BOARD")), static row =>
            new Stop(row.Int("MISSION_GROUP"), row.Int("GOAL") != 0, row.Int("MISSION_END") != 0));

    readonly Dictionary<int, StopMission> missions = TableRow.Read("DICE_MISSION_TABLE")
        .Select(static row =>
            new StopMission(row.Int("ID"), row.Int("GROUP"), Deed.Of(row), row.Int("COUNT"), Prices.Reward(row, "REWARD_VALUE")))
        .ToDictionary(static mission => mission.Id);

    public void Count(Player player, Deed deed)
    {
        JourneySheet sheet = player.Account.Get<JourneySheet>();
        if (!missions.TryGetValue(sheet.Mission, out StopMission? mission) || mission.CountedDeed != deed.Once
            || sheet.Count >= mission.Goal)
            return;
        player.Account.Change<JourneySheet>(journey => journey.Count = (int)Math.Min((long)journey.Count + deed.Count, mission.Goal));
        player.Tell(new sGAME_NOT_DICE_MISSION_UPDATE { diceMissionInfo = player.Account.Get<JourneySheet>().Info });
    }

    public void GetInfo(Player player, sGAME_REQ_DICE_MISSION_INFO request, sGAME_ANS_DICE_MISSION_INFO answer) =>
        answer.diceMissionInfo = player.Account.Get<JourneySheet>().Info;

    public void Roll(Player player, sGAME_REQ_DICE_MISSION_START request, sGAME_ANS_DICE_MISSION_START answer)
    {
        JourneySheet sheet = player.Account.Get<JourneySheet>();
        if (sheet.State != eORB_JOURNEY_STATE.eORB_JOURNEY_DICE) throw new Refusal(eNETWORK_ERROR_MSG.NERR_NOT_MATCH_ORB_STATE);
        if (sheet.Mission != 0) throw new Refusal(eNETWORK_ERROR_MSG.NERR_NOT_COMPLETE_DICE);
        int rolled = Random.Shared.Next(1, DieFaces + 1), number = 1;
        while (number < rolled && stops.GetValueOrDefault(GetStopAfter(sheet, number)) is not { IsGoal: true }) number++;
        MoveTo(player.Account, GetStopAfter(sheet, number));
        (answer.diceNumber, answer.diceMissionInfo) = ((byte)number, player.Account.Get<JourneySheet>().Info);
    }

    static (int Lap, int Stop) GetStopAfter(JourneySheet sheet, int steps) =>
        sheet.Stop + steps is var stop && stop > StopsPerLap ? (sheet.Lap + 1, stop - StopsPerLap) : (sheet.Lap, stop);

    /// <summary>Moves the player to a stop, or ends the journey.</summary>
    internal void MoveTo(Account account, (int Lap, int Stop) destination)
    {
        if (!stops.TryGetValue(destination, out Stop? stop)) throw new Refusal(eNETWORK_ERROR_MSG.NERR_BAD_PACKET_PARAM_VALUE);
        StopMission[] candidates = [.. missions.Values.Where(mission => mission.Group == stop.Group)];
        StopMission mission = candidates[Random.Shared.Next(candidates.Length)];
        account.Change<JourneySheet>(journey => (journey.Lap, journey.Stop, journey.Mission, journey.Count) =
            (destination.Lap, destination.Stop, mission.Id, stop.IsEnd ? mission.Goal : 0));
    }

    internal void FinishMission(Account account) => account.Change<JourneySheet>(journey =>
        journey.Count = missions.TryGetValue(journey.Mission, out StopMission? mission) ? mission.Goal : 0);

    public void Reward(Player player, sGAME_REQ_DICE_MISSION_REWARD request, sGAME_ANS_DICE_MISSION_REWARD answer)
    {
        JourneySheet sheet = player.Account.Get<JourneySheet>();
        if (!missions.TryGetValue(sheet.Mission, out StopMission? mission) || sheet.Count < mission.Goal)
            throw new Refusal(eNETWORK_ERROR_MSG.NERR_NOT_COMPLETE_DICE);
        bool isEnd = stops[(sheet.Lap, sheet.Stop)].IsEnd;
        player.Account.Change<JourneySheet>(journey =>
        {
            (journey.Mission, journey.Count) = (0, 0);
            if (isEnd) journey.State = eORB_JOURNEY_STATE.eORB_JOURNEY_BINGO;
        });
        (answer.isCompleteAllMission, answer.rewardItems) = (isEnd, prizes.Pay(player, mission.Prize));
    }
}
