using Microsoft.Data.Sqlite;
using static NetMessage.eNETWORK_ERROR_MSG;

namespace Plumefrolic.Server;

/// <summary>What games and seasons between clans bring: to everybody who has played for his clan, once, and for the last ones only.</summary>
sealed class WarPrizes(Store store, WarLadder ladder, TimeProvider clock)
{
    const byte SeasonIsOver = 1, GameIsOver = 2;

    static readonly IReadOnlyList<TableRow> Rewards = TableRow.Read("CLUB_WAR_GAME_REWARD_TABLE"), Seasons = TableRow.Read("CLUB_WAR_SEASON_REWARD_TABLE");

    /// <summary>The results that the player hasn't seen.</summary>
    public byte Open(SqliteConnection database, Account account) =>
        (byte)((FindGame(database, account) is null ? 0 : GameIsOver) | (FindSeason(database, account).Count == 0 ? 0 : SeasonIsOver));

    /// <summary>The last game, if the player has done something for it and hasn't been paid. A clan that was gone before the end has no result.</summary>
    WarResult? FindGame(SqliteConnection database, Account account)
    {
        int game = WarSchedule.LastOver(clock.Now);
        return game > account.The<WarPay>().Game && WarScores.OfPlayer(database, game, account.Key) is [var own, ..] ? WarLadder.Find(database, game, own.Clan) : null;
    }

    /// <summary>The same for a season: all games of the clan for which he has played last.</summary>
    List<WarResult> FindSeason(SqliteConnection database, Account account)
    {
        int season = WarSchedule.At(clock.Now).LastSeasonOver;
        return season <= account.The<WarPay>().Season ? []
            : WarLadder.RecordsOf(database, season, WarScores.ClanOf(database, account.Key, WarSchedule.FirstGameOf(season), WarSchedule.LastGameOf(season)));
    }

    public async Task Pay(Player player, sGAME_REQ_CLUB_WAR_RESULT_GAME request, sGAME_ANS_CLUB_WAR_RESULT_GAME answer)
    {
        await ladder.Count();
        using SqliteConnection database = store.Open();
        WarResult result = FindGame(database, player.Account) ?? throw new Refusal(NERR_ALREADY_RECEIVE_ITEM);
        CLUB_WAR_CLIENT_RESULT_UI_GAME told = answer.resultGameInfo;
        (told.myClubInfo, told.opponentClubInfo) = (WarGames.Describe(database, result.Clan), WarGames.Describe(database, result.Opponent));
        (told.myClubScore, told.opponentClubScore, told.prevLadderPoint, told.curLadderPoint) = ((short)result.Won, (short)result.Lost, result.Before, result.Points);
        WarScore[] scores = WarGames.ScoresOf(database, result.Game, clock.Now, result.Clan, result.Opponent);
        player.Account.Change<WarPay>(pay => pay.Game = result.Game);
        told.rewards = Grant.Pay(player.Account, Sum([.. WarGames.CountStages(scores, result.Clan).Won.Select(WarStages.PrizeOf), GradePrize(result.Before),
            PlaysPrize(scores.Count(score => score.Clan == result.Clan))]));
        answer.rewardItem.Add(told.rewards);
    }

    static IEnumerable<Payment> Sum(IEnumerable<Payment> payments) =>
        payments.GroupBy(static payment => (payment.Kind, payment.ItemId)).Select(static same => new Payment(same.Key.Kind, same.Sum(static payment => payment.Count), same.Key.ItemId));

    static Payment GradePrize(int points) => Read(WarLadder.GradeOf(points), "REWARD_TYPE", "REWARD_ID", "REWARD_COUNT");

    /// <summary>For what the whole clan has done.</summary>
    static Payment PlaysPrize(int plays) => Rewards.FirstOrDefault(row => row.Text("REWARD_CATEGORY") == $"{eCLUB_WAR_GAME_REWARD_CATEGORY.USE_TICKET}"
        && row.Int("MIN") <= plays && plays <= row.Int("MAX")) is { } row ? Read(row, "REWARD_TYPE", "REWARD_ID", "MULTIPLE_VALUE") : default;

    static Payment Read(TableRow row, string type, string id, string count) => new(Enum.Parse<eITEM_TYPE>(row.Text(type)), row.Int(count), row.Int(id));

    public async Task PaySeason(Player player, sGAME_REQ_CLUB_WAR_RESULT_SEASON request, sGAME_ANS_CLUB_WAR_RESULT_SEASON answer)
    {
        await ladder.Count();
        using SqliteConnection database = store.Open();
        List<WarResult> games = FindSeason(database, player.Account);
        if (games is not [var last, ..]) throw new Refusal(NERR_ALREADY_RECEIVE_ITEM);
        int season = WarSchedule.SeasonOf(last.Game), rank = WarLadder.BoardOf(database, season).IndexOf(last) + 1;
        CLUB_WAR_CLIENT_RESULT_UI_SEASON told = answer.resultSeasonInfo;
        (told.myClubInfo, told.rank, told.ladderPoint) = (WarGames.Describe(database, last.Clan), rank, last.Points);
        told.win = (short)games.Count(static game => game.Won > game.Lost);
        told.lose = (short)games.Count(static game => game.Won < game.Lost);
        told.draw = (short)(games.Count - told.win - told.lose);
        TableRow prizes = Seasons.First(row => rank <= row.Int("RANK_MAX"));
        player.Account.Change<WarPay>(pay => pay.Season = season);
        told.rewards = Grant.Pay(player.Account, Enumerable.Range(1, 3).Select(i => Read(prizes, $"REWARD_TYPE_{i}", $"REWARD_ID_{i}", $"REWARD_COUNT_{i}")));
        answer.rewardItem.Add(told.rewards);
    }
}
