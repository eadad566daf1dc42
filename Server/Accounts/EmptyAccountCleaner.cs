using Microsoft.Data.Sqlite;

namespace Plumefrolic.Server;

/// <summary>
/// Deletes the accounts of players who never named their team and haven't logged in for a long time. All other accounts are kept forever.
/// </summary>
sealed class EmptyAccountCleaner
{
    const int MaxIdleDays = 30, BatchSize = 500;

    const string SelectQuery = """
        SELECT player FROM identity WHERE seen < $1 AND NOT EXISTS (SELECT 1 FROM record WHERE player = identity.player
            AND kind = 'Profile' AND id = 0 AND json_extract(content, '$.TeamName') <> '') LIMIT $2;
        """;

    /// <summary>
    /// Checks the date again, because the player may have returned meanwhile. Also removes the account from its friends' lists.
    /// </summary>
    const string DeleteQuery = """
        DELETE FROM friend WHERE (player, other) IN
            (SELECT other, player FROM friend JOIN identity USING (player) WHERE player = $1 AND seen < $2);
        DELETE FROM friend WHERE player = (SELECT player FROM identity WHERE player = $1 AND seen < $2);
        DELETE FROM record WHERE player = (SELECT player FROM identity WHERE player = $1 AND seen < $2);
        DELETE FROM identity WHERE player = $1 AND seen < $2;
        """;

    static readonly TimeSpan CheckInterval = TimeSpan.FromHours(1), BatchDelay = TimeSpan.FromSeconds(1);

    readonly Store store;
    readonly TimeProvider clock;

    public EmptyAccountCleaner(Store store, TimeProvider clock)
    {
        (this.store, this.clock) = (store, clock);
        clock.After(BatchDelay, DeleteEmptyAccounts);
    }

    /// <summary>Deletes only some accounts at a time, so that nobody has to wait.</summary>
    async Task DeleteEmptyAccounts()
    {
        var players = new List<long>();
        try
        {
            long latestDay = Identities.GetDay(clock.Now) - MaxIdleDays;
            using (SqliteConnection database = store.Open())
            using (SqliteCommand select = Store.CreateCommand(database, SelectQuery, latestDay, BatchSize))
            using (SqliteDataReader rows = select.ExecuteReader())
                while (rows.Read()) players.Add(rows.GetInt64(0));
            if (players.Count > 0)
                await store.Write(database => players.ForEach(player => Store.Execute(database, DeleteQuery, player, latestDay)));
        }
        catch (SqliteException exception)
        {
            Console.Error.WriteLine($"Accounts that were never used can't be deleted: {exception.Message}");
            players.Clear();
        }
        clock.After(players.Count == BatchSize ? BatchDelay : CheckInterval, DeleteEmptyAccounts);
    }
}
