using Microsoft.Data.Sqlite;
using NetMessage;
using Plumefrolic.Server;

namespace Plumefrolic.Pilot;

/// <summary>What happens to a player's things while the game is closed.</summary>
public static class Overnight
{
    /// <summary>Quits the game and gives the player what takes weeks to earn.</summary>
    internal static void ChangeAccount(this GamePilot pilot, Action<Account> change)
    {
        long player = LoginData.Instance.playerID;
        pilot.Quit();
        using var database = new SqliteConnection($"Data Source={Path.Combine(pilot.DataFolder, "server", "players.db")}");
        database.Open();
        Account account = Store.Load(database, player);
        change(account);
        foreach (StoredRecord record in account.TakeChanges()) Store.Save(database, player, record);
    }

    /// <summary>Quits the game and makes the player rich.</summary>
    public static void Give(this GamePilot pilot, params IEnumerable<(eITEM_TYPE Kind, int Count, int Item)> things) => pilot.ChangeAccount(account =>
        Grant.Pay(account, things.Select(static thing => new Payment(thing.Kind, thing.Count, thing.Item))));
}
