using Microsoft.Data.Sqlite;
using NetMessage;
using Plumefrolic.Server;

namespace Plumefrolic.Pilot;

/// <summary>Makes a player who is away rich overnight, so that a flight needn't earn first what it wants to spend.</summary>
public static class Windfall
{
    public static void Give(GamePilot pilot, long player, params IEnumerable<(eITEM_TYPE Kind, int Count, int Item)> things)
    {
        using var database = new SqliteConnection($"Data Source={Path.Combine(pilot.DataFolder, "server", "players.db")}");
        database.Open();
        Account account = Store.Load(database, player);
        Grant.Pay(account, things.Select(static thing => new Payment(thing.Kind, thing.Count, thing.Item)));
        foreach (StoredRecord record in account.TakeChanges()) Store.Save(database, player, record);
    }
}
