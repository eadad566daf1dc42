using Microsoft.Data.Sqlite;
using static NetMessage.eCOMMUNITY_FRIEND_LIST_TYPE;

namespace Plumefrolic.Server;

/// <content>Friends, those who are about to become friends, and clans see each other come and go.</content>
sealed partial class Friends
{
    /// <summary>Games that only change their connection are back by then.</summary>
    static readonly TimeSpan TimeToReturn = TimeSpan.FromSeconds(20);

    void TellOfLeaving(Player player)
    {
        if (player.Key is not { } key) return;
        clock.After(TimeToReturn, () =>
        {
            if (!players.IsOnline(key)) TellOfPresence(key);
        });
    }

    void TellOfPresence(long player)
    {
        try
        {
            Clans.TellOfPresence(player);
            using SqliteConnection database = store.Open();
            foreach (FriendRow row in FriendRows.Of(database, player))
                if (row.List != NONE) TellUpdate(row.Other, player);
        }
        catch (Exception fault) when (fault is SqliteException or Refusal)
        {
            // they will when they log in again
            Console.Error.WriteLine($"Friends and clan of player {player} can't be notified: {fault.Message}");
        }
    }
}
