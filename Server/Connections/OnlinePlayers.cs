using System.Collections.Concurrent;

namespace Plumefrolic.Server;

/// <summary>Who plays right now. An account plays in one place at a time.</summary>
sealed class OnlinePlayers
{
    readonly ConcurrentDictionary<long, Player> players = [];

    /// <summary>Takes the account's place. Whoever sits there is told and sent away, and the place is free a moment later.</summary>
    public bool Enter(long key, Player player)
    {
        Player present = players.GetOrAdd(key, player);
        if (present == player) player.Key = key;
        else _ = present.SendAway(new sGAME_NOT_DUPLICATE());
        return present == player;
    }

    /// <summary>Takes the account's place as soon as the connection before this one is gone.</summary>
    public async Task Return(long key, Player player)
    {
        while (players.GetOrAdd(key, player) is var other && other != player)
        {
            other.HangUp();
            await other.Gone;
        }
        player.Key = key;
    }

    public void Leave(Player player)
    {
        if (player.Key is { } key) players.TryRemove(new KeyValuePair<long, Player>(key, player));
        player.HasGone();
    }
}
