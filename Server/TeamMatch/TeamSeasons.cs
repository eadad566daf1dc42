using System.Globalization;

namespace Plumefrolic.Server;

/// <summary>
/// Starts new seasons of team matches for each player: sets the initial points, and keeps the last season's reward until it is claimed.
/// </summary>
sealed class TeamSeasons(Mailbox mails, TeamRanking ranking, TimeProvider clock)
{
    /// <summary>The number of past seasons whose winners are known.</summary>
    public const int KeptSeasons = 12;

    static readonly TableRow Schedule = TableRow.Read("TEAMMATCH_SCHEDULE_TABLE")[0];

    static readonly TableRow[] ProgressRewards = [.. TableRow.Read("TEAMMATCH_GRADE_REWARD_TABLE")];

    public static readonly TeamMatchTimes Times = new(DateTime.Parse(Schedule.Text("SEASON_START"), CultureInfo.InvariantCulture),
        Schedule.Int("SEASON_CYCLE"), Schedule.Int("OPEN_SEASON_READY"), Schedule.Int("OPEN_SEASON"), Schedule.Int("OPEN_SEASON_FINISH"));

    public int CurrentSeason => Times.SeasonAt(clock.Now);

    /// <summary>
    /// The player's standing in the current season, which may just have begun. Setting the clock back doesn't bring back an old season.
    /// </summary>
    public TeamStanding GetStanding(Player player)
    {
        Account account = player.Account;
        TeamStanding standing = account.Get<TeamStanding>();
        if (standing.Info.seasonId > Times.SeasonAt(clock.LatestValidDate))
        {
            standing.Info.seasonId = CurrentSeason;
            account.All<TeamStanding>().Put(0, standing);
        }
        if (standing.Info.seasonId >= CurrentSeason) return standing;
        if (standing.Played > 0) Close(player, standing);
        int points = standing.Info.seasonId == 0 ? TeamPoints.Initial : TeamGrade.Of(standing.Info.ladderPoint).NextSeasonPoints;
        TEAMRANKING_INFO info = standing.Info;
        (info.seasonId, info.ladderPoint, info.progressLp) = (CurrentSeason, points, points);
        (standing.FirstPoints, standing.Played) = (points, 0);
        (info.winCount, info.loseCount) = (0, 0);
        info.progressRewardId = ProgressRewards.Count(point => point.Int("LP") < points); // lower rewards were paid in earlier seasons
        info.maxProgressRewardId = ProgressRewards.Length;
        account.All<TeamStanding>().Put(0, standing);
        return standing;
    }

    /// <summary>Closes a season. If the player hasn't claimed the reward of the season before, it is sent by mail.</summary>
    void Close(Player player, TeamStanding standing)
    {
        TEAMRANKING_INFO info = standing.Info;
        if (info.lastSeasonId != 0)
            foreach (Payment payment in GetSeasonReward(info)) mails.Post(player, eMAIL_CONTENT_ID.MAIL_CONTENT_EVENT_REWARD, payment);
        (info.beforeLadderPoint, info.beforeRank) =
            (info.ladderPoint, ranking.GetRank(player.Account.Key, info.ladderPoint, info.seasonId));
        standing.UpdateBestRank(info.beforeRank);
        info.lastSeasonId = standing.LastPlayedSeason = info.seasonId;
        standing.Past[info.seasonId] = info.ladderPoint;
        foreach (int season in standing.Past.Keys.Where(season => season > info.seasonId || season < info.seasonId - KeptSeasons).ToArray())
            standing.Past.Remove(season);
    }

    /// <summary>The pay for the last season.</summary>
    public static IReadOnlyList<Payment> GetSeasonReward(TEAMRANKING_INFO info) =>
        TeamGrade.Of(info.beforeLadderPoint, info.beforeRank).SeasonReward;

    /// <summary>The rewards at a point of the season's progress.</summary>
    /// <exception cref="Refusal">The player hasn't reached this point yet, or already has its reward.</exception>
    public static IReadOnlyList<Payment> GetProgressReward(TEAMRANKING_INFO info, int point)
    {
        TableRow? next = ProgressRewards.FirstOrDefault(row => row.Int("ID") > info.progressRewardId && ReadReward(row).Count > 0);
        if (next is null || next.Int("ID") != point || next.Int("LP") > info.progressLp)
            throw new Refusal(eNETWORK_ERROR_MSG.NERR_BAD_PACKET_PARAM_VALUE);
        return ReadReward(next);
    }

    static List<Payment> ReadReward(TableRow row) =>
        [.. row.Texts("REWARD_TYPE")
            .Select((kind, i) => new Payment(Enum.Parse<eITEM_TYPE>(kind), row.Numbers("REWARD_NCOUNT")[i], row.Numbers("REWARD_ID")[i]))
            .Where(static payment => payment.Kind != eITEM_TYPE.NONE)];
}
