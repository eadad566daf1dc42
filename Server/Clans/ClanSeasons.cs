using Microsoft.Data.Sqlite;

namespace Plumefrolic.Server;

/// <summary>What a clan's place in a season of ranked matches brings to each member who has played in it.</summary>
sealed class ClanSeasons(Store store, MatchRanking ranking)
{
    static readonly IReadOnlyList<TableRow> Prizes = TableRow.Read("CLAN_SEASON_PRIZES");

    /// <param name="season">The one that is over for the player.</param>
    /// <param name="next">The running one. Who has come to a clan in it has done nothing for its place.</param>
    public void Pay(Player player, DateTime season, DateTime next)
    {
        using SqliteConnection database = store.Open();
        Dictionary<long, int> points = ranking.Of(season).ToDictionary(static entry => entry.Player, static entry => entry.Points);
        long key = player.Account.Key;
        var clans = ClanRows.MembersBefore(database, next).GroupBy(static member => member.Clan)
            .Select(clan => (Score: clan.Sum(member => points.GetValueOrDefault(member.Player)), IsOwn: clan.Any(member => member.Player == key))).ToList();
        if (clans.Find(static clan => clan.IsOwn) is not { IsOwn: true } own) return;
        int place = 1 + clans.Count(clan => clan.Score > own.Score);
        var told = new sGAME_NOT_COMMUNITY_REWARD();
        if (Prizes.FirstOrDefault(row => place <= row.Int("LAST_PLACE")) is { } prize)
            told.rewardItemList.Add(Grant.Pay(player.Account, new Payment(eITEM_TYPE.CLUB_COIN, prize.Int("COINS")), new Payment(eITEM_TYPE.CASH, prize.Int("GEMS"))));
        player.Tell(told);
    }
}
