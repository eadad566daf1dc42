using Microsoft.Data.Sqlite;
using NetMessage;
using Plumefrolic.Server;

namespace Plumefrolic.Pilot;

/// <summary>What a player finds at his next login, though it would take him weeks to earn.</summary>
public static class Windfall
{
    public static void Give(GamePilot pilot, long player, params (eITEM_TYPE Kind, int Count, int ItemId)[] gifts)
    {
        using var database = new SqliteConnection($"Data Source={Path.Combine(pilot.DataFolder, "server", "players.db")}");
        database.Open();
        Account account = Store.Load(database, player);
        Grant.Pay(account, gifts.Select(static gift => new Payment(gift.Kind, gift.Count, gift.ItemId)));
        foreach (StoredRecord record in account.TakeChanges()) Store.Save(database, player, record);
    }
}
