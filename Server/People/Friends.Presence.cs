using Microsoft.Data.Sqlite;
using static NetMessage.eCOMMUNITY_FRIEND_LIST_TYPE;

namespace Plumefrolic.Server;

/// <content>Notifies friends, players with open requests, and clans when a player comes online or goes offline.</content>
sealed partial class Friends
{
    /// <summary>The delay before a disconnected player is shown as offline, because games may only change the connection.</summary>
    static readonly TimeSpan ReconnectPeriod = TimeSpan.FromSeconds(20);

    void OnDisconnected(Player player)
    {
        if (player.Key is not { } key) return;
        clock.After(ReconnectPeriod, () =>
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
        catch (Exception exception) when (exception is SqliteException or Refusal)
        {
            // they will be notified at the next login
            Console.Error.WriteLine($"Friends and clan of player {player} can't be notified: {exception.Message}");
        }
    }
}
