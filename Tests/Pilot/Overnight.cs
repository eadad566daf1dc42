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

    /// <summary>Holds the game until the server has opened the round that it was asked for. The answer is on its way.</summary>
    public static void AwaitUnheardRound(this GamePilot pilot)
    {
        using var database = new SqliteConnection($"Data Source={Path.Combine(pilot.DataFolder, "server", "players.db")}");
        database.Open();
        for (double end = pilot.RealSeconds + 60; Store.Load(database, LoginData.Instance.playerID).The<OpenRound>().Key == ""; Thread.Sleep(10))
            if (pilot.RealSeconds > end) throw new PilotFault("The server opens no round.");
    }

    /// <summary>Quits the game and makes the player rich.</summary>
    public static void Give(this GamePilot pilot, params IEnumerable<(eITEM_TYPE Kind, int Count, int Item)> things) =>
        pilot.ChangeAccount(account =>
            Grant.Pay(account, things.Select(static thing => new Payment(thing.Kind, thing.Count, thing.Item))));

    /// <summary>Quits the game, and letters come.</summary>
    public static void Write(this GamePilot pilot, params (eMAIL_CONTENT_ID Kind, eITEM_TYPE Present, int Count, int Item)[] letters) =>
        pilot.ChangeAccount(account =>
        {
            foreach ((eMAIL_CONTENT_ID kind, eITEM_TYPE present, int count, int item) in letters)
            {
                long id = account.NextId();
                account.All<MAIL_INFO>().Put(id, new MAIL_INFO
                {
                    mailUniqueId = id, contentId = (ushort)kind, attachType = (byte)present, attachId = item, attachCount = count,
                    validDate = DateTime.UtcNow.AddDays(30).DBTIMESTAMP(),
                });
            }
        });
}
