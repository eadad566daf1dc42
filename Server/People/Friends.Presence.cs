using Microsoft.Data.Sqlite;
using static NetMessage.eCOMMUNITY_FRIEND_LIST_TYPE;

namespace Plumefrolic.Server;

/// <content>Friends see each other come and go.</content>
sealed partial class Friends
{
    /// <summary>Games that only change their connection are back by then.</summary>
    static readonly TimeSpan TimeToReturn = TimeSpan.FromSeconds(20);

    void TellOfLeaving(Player player)
    {
        if (player.Key is not { } key) return;
        ITimer? timer = null;
        timer = clock.CreateTimer(_ =>
        {
            timer?.Dispose();
            if (!players.IsOnline(key)) TellOfPresence(key);
        }, null, TimeToReturn, Timeout.InfiniteTimeSpan);
    }

    void TellOfPresence(long player)
    {
        try
        {
            using SqliteConnection database = store.Open();
            foreach (FriendRow row in FriendRows.Of(database, player))
                if (row.List == FRIEND) TellUpdate(row.Other, player, FRIEND);
        }
        catch (Exception fault) when (fault is SqliteException or Refusal)
        {
            Console.Error.WriteLine($"Friends of player {player} don't hear of him: {fault.Message}"); // they will when they log in again
        }
    }
}
