using Microsoft.Data.Sqlite;
using Plumefrolic.Server;

namespace Plumefrolic.Pilot;

/// <summary>What happens to a player's things while the game is closed.</summary>
static class Overnight
{
    /// <summary>Quits the game and gives the player what takes weeks to earn.</summary>
    public static void ChangeAccount(this GamePilot pilot, Action<Account> change)
    {
        long player = LoginData.Instance.playerID;
        pilot.Quit();
        using var database = new SqliteConnection($"Data Source={Path.Combine(pilot.DataFolder, "server", "players.db")}");
        database.Open();
        Account account = Store.Load(database, player);
        change(account);
        foreach (StoredRecord record in account.TakeChanges()) Store.Save(database, player, record);
    }
}
