using Microsoft.Data.Sqlite;

namespace Plumefrolic.Server;

/// <summary>Friends hear when somebody plays with others, so that they can look on.</summary>
sealed class RoundNews
{
    readonly Store store;
    readonly OnlinePlayers players;

    public RoundNews(Rooms rooms, Store store, OnlinePlayers players)
    {
        (this.store, this.players) = (store, players);
        rooms.RoundChanged += room =>
        {
            if (!Watching.IsOpen(room)) return;
            long[] members = [.. room.Members.Select(static member => member.Key)];
            (int index, bool begins) = (room.Index, room.Round is { IsOver: false });
            _ = Task.Run(() => Tell(members, index, begins)); // the round doesn't wait for it
        };
    }

    void Tell(long[] members, int room, bool begins)
    {
        try
        {
            using SqliteConnection database = store.Open();
            foreach (long member in members)
                foreach (FriendRow row in FriendRows.Of(database, member))
                    if (row.List == eCOMMUNITY_FRIEND_LIST_TYPE.FRIEND && !members.Contains(row.Other) && players.Find(row.Other)?.Line is { } line)
                        line.Send(begins ? Begins(member, room, line) : new sGAME_NOT_FRIEND_FINISH_MULTI_PLAY { friendVexakey = member });
        }
        catch (SqliteException fault)
        {
            Console.Error.WriteLine($"Friends don't hear of room {room}: {fault.Message}");
        }
    }

    static sGAME_NOT_FRIEND_START_MULTI_PLAY Begins(long member, int room, Line line)
    {
        var notice = new sGAME_NOT_FRIEND_START_MULTI_PLAY { friendVexakey = member, multiPlayServPort = (ushort)line.Here.Port, roomIdx = (ushort)room };
        notice.multiPlayDomainName.Put(ServerAddress.NameOf(line.Here.Address));
        return notice;
    }
}
