using Microsoft.Data.Sqlite;

namespace Plumefrolic.Server;

/// <summary>
/// Deletes the accounts of players who never named their team and haven't logged in for a long time. All other accounts are kept forever.
/// </summary>
sealed class EmptyAccountCleaner
{
    const int DaysKept = 30, BatchSize = 500;

    const string Choose = """
        SELECT player FROM identity WHERE seen < $1 AND NOT EXISTS (SELECT 1 FROM record WHERE player = identity.player
            AND kind = 'Profile' AND id = 0 AND json_extract(content, '$.TeamName') <> '') LIMIT $2;
        """;

    /// <summary>
    /// Checks the date again, because the player may have returned meanwhile. Also removes the account from its friends' lists.
    /// </summary>
    const string Forget = """
        DELETE FROM friend WHERE (player, other) IN
            (SELECT other, player FROM friend JOIN identity USING (player) WHERE player = $1 AND seen < $2);
        DELETE FROM friend WHERE player = (SELECT player FROM identity WHERE player = $1 AND seen < $2);
        DELETE FROM record WHERE player = (SELECT player FROM identity WHERE player = $1 AND seen < $2);
        DELETE FROM identity WHERE player = $1 AND seen < $2;
        """;

    static readonly TimeSpan CheckInterval = TimeSpan.FromHours(1), Pause = TimeSpan.FromSeconds(1);

    readonly Store store;
    readonly TimeProvider clock;

    public EmptyAccountCleaner(Store store, TimeProvider clock)
    {
        (this.store, this.clock) = (store, clock);
        clock.After(Pause, Look);
    }

    /// <summary>Deletes only some accounts at a time, so that nobody has to wait.</summary>
    async Task Look()
    {
        var found = new List<long>();
        try
        {
            long last = Identities.DayOf(clock.Now) - DaysKept;
            using (SqliteConnection database = store.Open())
            using (SqliteCommand choose = Store.Command(database, Choose, last, BatchSize))
            using (SqliteDataReader rows = choose.ExecuteReader())
                while (rows.Read()) found.Add(rows.GetInt64(0));
            if (found.Count > 0) await store.Write(database => found.ForEach(player => Store.Execute(database, Forget, player, last)));
        }
        catch (SqliteException exception)
        {
            Console.Error.WriteLine($"Accounts that were never used can't be deleted: {exception.Message}");
            found.Clear();
        }
        clock.After(found.Count == BatchSize ? Pause : CheckInterval, Look);
    }
}
