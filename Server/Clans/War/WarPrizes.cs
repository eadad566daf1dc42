using Microsoft.Data.Sqlite;
using static NetMessage.eNETWORK_ERROR_MSG;

namespace Plumefrolic.Server;

/// <summary>
/// The rewards for wars and seasons. Each player who has played for a clan gets them once. Several outstanding rewards are paid one after
/// another.
/// </summary>
sealed class WarPrizes(Store store, WarLadder ladder, TimeProvider clock)
{
    const byte SeasonFinished = 1, GameFinished = 2;

    static readonly IReadOnlyList<TableRow> Rewards =
        TableRow.Read("CLUB_WAR_GAME_REWARD_TABLE"), Seasons = TableRow.Read("CLUB_WAR_SEASON_REWARD_TABLE");

    /// <summary>The results that the player hasn't seen, as flags.</summary>
    public byte GetUnseenResults(SqliteConnection database, Account account) =>
        (byte)((FindGame(database, account) is null ? 0 : GameFinished) | (FindSeason(database, account).Count == 0 ? 0 : SeasonFinished));

    /// <summary>The first war for which the player has yet to be rewarded. A clan that was deleted before the end has no result.</summary>
    WarResult? FindGame(SqliteConnection database, Account account) =>
        WarLadder.PlayedBy(database, account.Key, account.Get<WarPay>().Game + 1, WarSchedule.LastFinishedGame(clock.Now))
            is [var first, ..] ? first : null;

    /// <summary>The same for a season: all wars of the clan for which the player played last.</summary>
    List<WarResult> FindSeason(SqliteConnection database, Account account)
    {
        int from = WarSchedule.GetFirstGame(account.Get<WarPay>().Season + 1),
            to = WarSchedule.GetLastGame(WarSchedule.At(clock.Now).LastFinishedSeason);
        List<WarResult> unpaidResults = WarLadder.PlayedBy(database, account.Key, from, to);
        if (unpaidResults.Count == 0) return [];
        int season = WarSchedule.GetSeason(unpaidResults[0].Game);
        return WarLadder.GetResults(database, season, unpaidResults.Where(game => WarSchedule.GetSeason(game.Game) == season)
            .MaxBy(static game => game.Game).Clan);
    }

    public async Task Pay(Player player, sGAME_REQ_CLUB_WAR_RESULT_GAME request, sGAME_ANS_CLUB_WAR_RESULT_GAME answer)
    {
        await ladder.ComputeResults();
        using SqliteConnection database = store.Open();
        WarResult result = FindGame(database, player.Account) ?? throw new Refusal(NERR_ALREADY_RECEIVE_ITEM);
        CLUB_WAR_CLIENT_RESULT_UI_GAME resultInfo = answer.resultGameInfo;
        (resultInfo.myClubInfo, resultInfo.opponentClubInfo) = (WarGames.Describe(database, result.Clan),
            WarGames.Describe(database, result.Opponent));
        (resultInfo.myClubScore, resultInfo.opponentClubScore, resultInfo.prevLadderPoint, resultInfo.curLadderPoint) =
            ((short)result.Won, (short)result.Lost, result.Before, result.Points);
        (int[] stages, int plays) = result.Plays > 0 ? (result.Stages, result.Plays) : Recount(database, result);
        player.Account.Change<WarPay>(pay => pay.Game = result.Game);
        resultInfo.rewards = Grant.Pay(player.Account, Sum([.. stages.Select(WarStages.GetPrize), GradePrize(result.Before),
            Prize(eCLUB_WAR_GAME_REWARD_CATEGORY.CLUB_WAR_RESULT, result.Won < result.Lost ? 2 : 1), // both clans are first after a tie
            Prize(eCLUB_WAR_GAME_REWARD_CATEGORY.WIN_STAGE_GET, result.Won),
            Prize(eCLUB_WAR_GAME_REWARD_CATEGORY.USE_TICKET, plays)]));
        answer.rewardItem.Add(resultInfo.rewards);
    }

    /// <summary>Calculates the details again for old results, which don't contain them.</summary>
    (int[] Stages, int Plays) Recount(SqliteConnection database, WarResult result)
    {
        WarScore[] scores = WarGames.GetScores(database, result.Game, clock.Now, result.Clan, result.Opponent);
        return (WarGames.CountStages(scores, result.Clan).Won, scores.Count(score => score.Clan == result.Clan));
    }

    static IEnumerable<Payment> Sum(IEnumerable<Payment> payments) =>
        payments.Where(static payment => payment.Count > 0).GroupBy(static payment => (payment.Kind, payment.ItemId))
            .Select(static group => new Payment(group.Key.Kind, group.Sum(static payment => payment.Count), group.Key.ItemId));

    static Payment GradePrize(int points) => Read(WarLadder.GetGrade(points), "REWARD_TYPE", "REWARD_ID", "REWARD_COUNT");

    /// <summary>Returns the reward for an achievement of the whole clan.</summary>
    /// <param name="value">The clan's rank, the number of stages that it has won, or the number of its rounds.</param>
    static Payment Prize(eCLUB_WAR_GAME_REWARD_CATEGORY category, int value)
    {
        if (Rewards.FirstOrDefault(row => row.Text("REWARD_CATEGORY") == $"{category}" && row.Int("MIN") <= value
            && value <= row.Int("MAX")) is not { } row) return default;
        Payment reward = Read(row, "REWARD_TYPE", "REWARD_ID", "MULTIPLE_VALUE");
        return row.Text("MULTIPLE_TYPE") == $"{eCLUB_WAR_GAME_REWARD_MULTIPLE_TYPE.REWARD_MULTIPLE}"
            ? reward with { Count = reward.Count * value } : reward;
    }

    static Payment Read(TableRow row, string type, string id, string count) =>
        new(Enum.Parse<eITEM_TYPE>(row.Text(type)), row.Int(count), row.Int(id));

    public async Task PaySeason(Player player, sGAME_REQ_CLUB_WAR_RESULT_SEASON request, sGAME_ANS_CLUB_WAR_RESULT_SEASON answer)
    {
        await ladder.ComputeResults();
        using SqliteConnection database = store.Open();
        List<WarResult> games = FindSeason(database, player.Account);
        if (games is not [var last, ..]) throw new Refusal(NERR_ALREADY_RECEIVE_ITEM);
        int season = WarSchedule.GetSeason(last.Game), rank = 1 + WarLadder.GetRanking(database, season)
            .Count(other => (-other.Points, other.Clan).CompareTo((-last.Points, last.Clan)) < 0); // the player's clan may be deleted
        CLUB_WAR_CLIENT_RESULT_UI_SEASON resultInfo = answer.resultSeasonInfo;
        (resultInfo.myClubInfo, resultInfo.rank, resultInfo.ladderPoint) = (WarGames.Describe(database, last.Clan), rank, last.Points);
        resultInfo.win = (short)games.Count(static game => game.Won > game.Lost);
        resultInfo.lose = (short)games.Count(static game => game.Won < game.Lost);
        resultInfo.draw = (short)(games.Count - resultInfo.win - resultInfo.lose);
        TableRow prizes = Seasons.First(row => rank <= row.Int("RANK_MAX"));
        player.Account.Change<WarPay>(pay => pay.Season = season);
        resultInfo.rewards =
            Grant.Pay(player.Account, Enumerable.Range(1, 3)
                .Select(i => Read(prizes, $"REWARD_TYPE_{i}", $"REWARD_ID_{i}", $"REWARD_COUNT_{i}")));
        answer.rewardItem.Add(resultInfo.rewards);
    }
}
