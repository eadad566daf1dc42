namespace Plumefrolic.Server;

/// <summary>Missions with increasing goals, which are reset each season.</summary>
sealed class SeasonGoals : IDeedCounter
{
    readonly Prizes prizes;
    readonly TimeProvider clock;
    readonly GoalBoard[] pages;

    public SeasonGoals(Prizes prizes, TimeProvider clock)
    {
        (this.prizes, this.clock) = (prizes, clock);
        pages = [.. Enumerable.Range(1, Season.Pages)
            .Select(static page => new GoalBoard(2, [.. MissionRow.Read("SEASON_GAME_MISSION_TABLE", "SEASON", page)]))];
    }

    Season? Running => Season.At(clock.Now);

    Season Required => Running ?? throw new Refusal(eNETWORK_ERROR_MSG.NERR_NOT_EXIST_EVENT_MISSION);

    GoalBoard Board(Season season) => pages[season.Page - 1];

    public void Count(Player player, Deed deed)
    {
        if (Running is not { } season) return;
        foreach ((int group, int count) in Board(season).Count(player.Account, season.Start, deed))
            player.Tell(new sGAME_NOT_SEASON_MISSION_PROGRESS_SAVE { missionGroupId = group, count = count });
    }

    public void List(Player player, sGAME_REQ_SEASON_MISSION_INFO request, sGAME_ANS_SEASON_MISSION_INFO answer)
    {
        Season season = Required;
        (answer.season, answer.nextResetTime) = (season.Page, season.End.DBTIMESTAMP());
        Board(season).Tell(player.Account, season.Start, answer.seasonMissionProgressList, answer.seasonMissionCompletedList);
    }

    public void Begin(Player player, sGAME_REQ_SEASON_MISSION_RESET_SEASON request, sGAME_ANS_SEASON_MISSION_RESET_SEASON answer)
    {
        Season season = Required;
        (answer.season, answer.nextResetTime) = (season.Page, season.End.DBTIMESTAMP());
        Board(season).Tell(player.Account, season.Start, answer.seasonMissionProgressList, answer.seasonMissionCompletedList);
    }

    public void Reward(Player player, sGAME_REQ_SEASON_MISSION_COMPLETE request, sGAME_ANS_SEASON_MISSION_COMPLETE answer)
    {
        Season season = Required;
        (answer.missionId, answer.rewardItem) =
            (request.missionId, prizes.Pay(player, Board(season).Claim(player.Account, season.Start, request.missionId)));
    }

    public void RewardAll(Player player, sGAME_REQ_SEASON_MISSION_COMPLETE_ALL request, sGAME_ANS_SEASON_MISSION_COMPLETE_ALL answer)
    {
        Season season = Required;
        answer.missionIds = Board(season).Waiting(player.Account, season.Start, request.missionIds);
        answer.rewardItem = answer.missionIds.ConvertAll(id => prizes.Pay(player, Board(season).Claim(player.Account, season.Start, id)));
    }
}
