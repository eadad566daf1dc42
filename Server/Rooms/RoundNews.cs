using System.Runtime.CompilerServices;
using Microsoft.Data.Sqlite;

namespace Plumefrolic.Server;

/// <summary>Tells friends and clan members when a player plays with others, or is about to, so that they can watch.</summary>
sealed class RoundNews
{
    readonly Rooms rooms;
    readonly Store store;
    readonly OnlinePlayers players;

    /// <summary>The members of each room whom others can currently watch.</summary>
    readonly ConditionalWeakTable<Room, long[]> watchablePlayers = [];

    public RoundNews(Rooms rooms, Store store, OnlinePlayers players)
    {
        (this.rooms, this.store, this.players) = (rooms, store, players);
        rooms.RoundChanged += room =>
        {
            long[] previous = watchablePlayers.TryGetValue(room, out long[]? members) ? members : [];
            long[] current = Watching.IsOpen(room)
                ? [.. room.Members.Where(static member => !member.HasGivenUp).Select(static member => member.Key)] : [];
            watchablePlayers.AddOrUpdate(room, current);
            // done later, so that the round doesn't have to wait
            if (!previous.SequenceEqual(current)) store.ReadInBackground(database => TellContacts(database, room.Index, previous, current));
        };
    }

    /// <summary>The players who are notified of a player's rounds: friends and clan members.</summary>
    public static IEnumerable<long> GetContacts(SqliteConnection database, long player)
    {
        IEnumerable<long> friends = FriendRows.Of(database, player)
            .Where(static row => row.List == eCOMMUNITY_FRIEND_LIST_TYPE.FRIEND).Select(static row => row.Other);
        return ClanRows.GetClan(database, player) is > 0 and var clan
            ? friends.Union(ClanRows.Of(database, clan).Where(static row => row.IsMember).Select(static row => row.Player)) : friends;
    }

    /// <summary>Whether a player is notified of another player's rounds.</summary>
    public bool IsContact(long player, long other)
    {
        using SqliteConnection database = store.Open();
        return GetContacts(database, player).Contains(other);
    }

    void TellContacts(SqliteConnection database, int room, long[] previous, long[] current)
    {
        long[] members = [.. previous.Except(current), .. current.Except(previous)];
        foreach (long member in members)
            foreach (long other in GetContacts(database, member))
                if (!members.Contains(other) && players.Find(other)?.Connection is { } connection)
                    connection.Send(current.Contains(member) ? CreateStartNotice(member, room, connection)
                        : new sGAME_NOT_FRIEND_FINISH_MULTI_PLAY { friendVexakey = member });
    }

    /// <summary>Tells a player who arrives, or returns from another round, which friends and clan members are playing.</summary>
    public void TellRunning(SqliteConnection database, Player player)
    {
        if (player.Connection is not { } connection) return;
        foreach (long other in GetContacts(database, player.Account.Key))
            if (GetRound(other, player.Account.Key) is { } room) player.Tell(CreateStartNotice(other, room.Index, connection));
    }

    /// <summary>Notifies a new clan member of the rounds of all others, and them of the new member's.</summary>
    public void TellAboutRounds(long newcomer) => store.ReadInBackground(database =>
    {
        foreach (long other in GetContacts(database, newcomer)) TellAboutRounds(newcomer, other);
    });

    /// <summary>Notifies two players who have just become friends or clan members of each other's rounds.</summary>
    public void TellAboutRounds(long first, long other)
    {
        foreach ((long player, long listener) in (ReadOnlySpan<(long, long)>)[(other, first), (first, other)])
            if (GetRound(player, listener) is { } room && players.Find(listener)?.Connection is { } connection)
                connection.Send(CreateStartNotice(player, room.Index, connection));
    }

    /// <summary>The room in which a listener can watch a player, if there is one.</summary>
    Room? GetRound(long player, long listener) =>
        player != listener && rooms.GetRoom(player) is { } room && Watching.IsOpen(room) && room.Find(listener) is null ? room : null;

    static sGAME_NOT_FRIEND_START_MULTI_PLAY CreateStartNotice(long member, int room, GameConnection connection)
    {
        var notice = new sGAME_NOT_FRIEND_START_MULTI_PLAY
        {
            friendVexakey = member, multiPlayServPort = (ushort)connection.LocalAddress.Port,
            roomIdx = (ushort)room
        };
        notice.multiPlayDomainName.Put(connection.Host);
        return notice;
    }
}
