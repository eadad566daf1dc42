using Microsoft.Data.Sqlite;

namespace Plumefrolic.Server;

/// <summary>What a clan's place in a season of ranked matches brings to each member who has played in it.</summary>
sealed class ClanSeasons
{
    /// <summary>All places of a season are kept when the first player is paid for it, or leaves his clan after it: he changes nothing for the others.</summary>
    const string Tables = """
        CREATE TABLE IF NOT EXISTS clanSeason (season INTEGER, clan INTEGER, place INTEGER NOT NULL, counted INTEGER NOT NULL, PRIMARY KEY (season, clan)) WITHOUT ROWID;
        """;

    static readonly IReadOnlyList<TableRow> Prizes = TableRow.Read("CLAN_SEASON_PRIZES");

    readonly Store store;
    readonly MatchRanking ranking;

    public ClanSeasons(Store store, MatchRanking ranking)
    {
        (this.store, this.ranking) = (store, ranking);
        store.Create(Tables);
    }

    /// <param name="season">The one that is over for the player.</param>
    /// <param name="next">The running one. Who has come to a clan in it has done nothing for its place.</param>
    public void Pay(Player player, DateTime season, DateTime next)
    {
        using SqliteConnection database = store.Open();
        List<(long Clan, long Player)> members = ClanRows.MembersBefore(database, next);
        long clan = members.Find(member => member.Player == player.Account.Key).Clan;
        if (clan == 0) return;
        Dictionary<long, int> places = Read(database, season);
        if (places.Count == 0)
        {
            places = Count(members, season);
            player.Account.Also(stored => Keep(stored, season, places));
        }
        if (!places.TryGetValue(clan, out int place)) return; // there was no such clan
        var told = new sGAME_NOT_COMMUNITY_REWARD();
        if (Prizes.FirstOrDefault(row => place <= row.Int("LAST_PLACE")) is { } prize)
            told.rewardItemList.Add(Grant.Pay(player.Account, new Payment(eITEM_TYPE.CLUB_COIN, prize.Int("COINS")), new Payment(eITEM_TYPE.CASH, prize.Int("GEMS"))));
        player.Tell(told);
    }

    /// <summary>Somebody is about to leave his clan. The season that is over was his as well.</summary>
    public void Keep(SqliteConnection database)
    {
        DateTime next = MatchRules.SeasonAt(store.Clock.Now), season = MatchRules.SeasonAt(next.AddTicks(-1));
        if (Read(database, season).Count == 0) Keep(database, season, Count(ClanRows.MembersBefore(database, next), season));
    }

    /// <summary>By the same points that the clans' board has shown.</summary>
    Dictionary<long, int> Count(List<(long Clan, long Player)> members, DateTime season)
    {
        Dictionary<long, int> points = ranking.PointsAt(season);
        var clans = members.GroupBy(static member => member.Clan)
            .Select(clan => (clan.Key, Score: clan.Sum(member => HousePlayers.Find(member.Player)?.LadderPoint ?? points.GetValueOrDefault(member.Player)))).ToList();
        return clans.ToDictionary(static clan => clan.Key, clan => 1 + clans.Count(other => other.Score > clan.Score));
    }

    /// <summary>What was counted when the clock was ahead is counted anew.</summary>
    Dictionary<long, int> Read(SqliteConnection database, DateTime season)
    {
        using SqliteCommand select = Store.Command(database, "SELECT clan, place FROM clanSeason WHERE season = $1 AND counted <= $2", Store.SecondsOf(season), Store.SecondsOf(store.Clock.Now));
        using SqliteDataReader rows = select.ExecuteReader();
        var places = new Dictionary<long, int>();
        while (rows.Read()) places[rows.GetInt64(0)] = rows.GetInt32(1);
        return places;
    }

    void Keep(SqliteConnection database, DateTime season, Dictionary<long, int> places)
    {
        Store.Execute(database, "DELETE FROM clanSeason WHERE season = $1", Store.SecondsOf(season));
        foreach ((long clan, int place) in places) Store.Execute(database, "INSERT INTO clanSeason VALUES ($1, $2, $3, $4)", Store.SecondsOf(season), clan, place, Store.SecondsOf(store.Clock.Now));
    }
}
