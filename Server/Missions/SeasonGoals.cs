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
        pages = [.. Enumerable.Range(1, Season.PageCount)
            .Select(static page => new GoalBoard(2, [.. MissionRow.Read("SEASON_GAME_MISSION_TABLE", "SEASON", page)]))];
    }

    Season? CurrentSeason => Season.At(clock.Now);

    Season RequiredSeason => CurrentSeason ?? throw new Refusal(eNETWORK_ERROR_MSG.NERR_NOT_EXIST_EVENT_MISSION);

    GoalBoard GetBoard(Season season) => pages[season.Page - 1];

    public void Count(Player player, Deed deed)
    {
        if (CurrentSeason is not { } season) return;
        foreach ((int group, int count) in GetBoard(season).Count(player.Account, season.Start, deed))
            player.Tell(new sGAME_NOT_SEASON_MISSION_PROGRESS_SAVE { missionGroupId = group, count = count });
    }

    public void List(Player player, sGAME_REQ_SEASON_MISSION_INFO request, sGAME_ANS_SEASON_MISSION_INFO answer)
    {
        Season season = RequiredSeason;
        (answer.season, answer.nextResetTime) = (season.Page, season.End.DBTIMESTAMP());
        GetBoard(season).FillProgress(player.Account, season.Start, answer.seasonMissionProgressList, answer.seasonMissionCompletedList);
    }

    public void Begin(Player player, sGAME_REQ_SEASON_MISSION_RESET_SEASON request, sGAME_ANS_SEASON_MISSION_RESET_SEASON answer)
    {
        Season season = RequiredSeason;
        (answer.season, answer.nextResetTime) = (season.Page, season.End.DBTIMESTAMP());
        GetBoard(season).FillProgress(player.Account, season.Start, answer.seasonMissionProgressList, answer.seasonMissionCompletedList);
    }

    public void Reward(Player player, sGAME_REQ_SEASON_MISSION_COMPLETE request, sGAME_ANS_SEASON_MISSION_COMPLETE answer)
    {
        Season season = RequiredSeason;
        (answer.missionId, answer.rewardItem) =
            (request.missionId, prizes.Pay(player, GetBoard(season).Claim(player.Account, season.Start, request.missionId)));
    }

    public void RewardAll(Player player, sGAME_REQ_SEASON_MISSION_COMPLETE_ALL request, sGAME_ANS_SEASON_MISSION_COMPLETE_ALL answer)
    {
        Season season = RequiredSeason;
        answer.missionIds = GetBoard(season).GetUnpaid(player.Account, season.Start, request.missionIds);
        answer.rewardItem = answer.missionIds.ConvertAll(id => prizes.Pay(player,
            GetBoard(season).Claim(player.Account, season.Start, id)));
    }
}
