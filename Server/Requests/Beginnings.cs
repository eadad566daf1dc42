using Microsoft.Data.Sqlite;
using static NetMessage.eCOMMUNITY_FRIEND_LIST_TYPE;

namespace Plumefrolic.Server;

/// <summary>Lets a player begin anew, or go for good.</summary>
sealed class Beginnings(Store store, OnlinePlayers players, Clans clans)
{
    /// <summary>So many lives are kept, the first ones for good. A player who begins anew again and again doesn't fill the disk.</summary>
    const int MostLives = 10;

    /// <summary>The holes behind a clan's scores name no clan, but decide between equal ones.</summary>
    const string TablesOfPlayers = """
        SELECT name FROM sqlite_master WHERE type = 'table' AND name <> 'warHole' AND EXISTS (SELECT 1 FROM pragma_table_info(sqlite_master.name) WHERE name = 'player')
            AND NOT EXISTS (SELECT 1 FROM pragma_table_info(sqlite_master.name) WHERE name = 'clan')
        """;

    const string CountLives = "SELECT count(DISTINCT life) FROM formerLife WHERE player = $1";

    /// <summary>
    /// What he has played for a clan stays the clan's, and isn't paid again. As his friends stay, so do the room that he has paid for them
    /// and whom he has met nearby. His honours are his own, whatever his team is called.
    /// </summary>
    const string DropLife =
        $"DELETE FROM record WHERE player = $1 AND kind NOT IN ('{nameof(WarPay)}', '{nameof(FriendSlots)}', '{nameof(NearbyFriends)}', '{nameof(AchievementPages.Achievement)}')";

    /// <summary>
    /// What the player had is set aside, not destroyed: somebody may regret it. A clan would keep a member without a name, so he has to
    /// leave it first; if he only waits at its door, or goes for good, he is gone. Friends stay his friends, and see him again when he has
    /// a name.
    /// </summary>
    public async Task StartAnew(Player player, sGAME_REQ_ACCOUNT_RESET request, sGAME_ANS_ACCOUNT_RESET answer)
    {
        bool isFarewell = request.resetCode.AsSpan().SequenceEqual(ResetWord.FarewellCode);
        if (!isFarewell && !request.resetCode.AsSpan().SequenceEqual(ResetWord.Code))
            throw new Refusal(eNETWORK_ERROR_MSG.NERR_INVALID_DATA);
        long key = player.Account.Key, door = 0;
        List<FriendRow> friends = [];
        // the others hear it while he still has a name
        if (isFarewell && clans.ClanOf(key) is > 0 and var clan) (await clans.Part(key, clan))();
        await store.Write(database =>
        {
            if (ClanRows.ClanOf(database, key) != 0) throw new Refusal(eNETWORK_ERROR_MSG.NERR_ALREADY_CLUB_POSITION);
            door = ClanRows.PlaceOf(database, key).Clan;
            ClanRows.GoHome(database, key, store.Clock.Now);
            friends = FriendRows.Of(database, key);
            if (isFarewell)
            {
                Forget(database, key);
                return;
            }
            friends.RemoveAll(static friend => friend.List == REQUEST); // they wait until he has a name
            foreach (FriendRow asked in friends.Where(static friend => friend.List == ONESIDE)) // a new player has asked nobody yet
                FriendRows.Set(database, store.Clock.Now, (key, NONE), (asked.Other, NONE));
            using SqliteCommand count = Store.Command(database, CountLives, key);
            long life = Math.Min((long)count.ExecuteScalar()!, MostLives - 1);
            Store.Execute(database, "DELETE FROM formerLife WHERE player = $1 AND life = $2", key, life);
            Store.Execute(database, "INSERT INTO formerLife SELECT player, $2, kind, id, content FROM record WHERE player = $1", key, life);
            Store.Execute(database, DropLife, key);
            Store.Execute(database, "DELETE FROM tourRound WHERE player = $1", key); // or he would meet himself
        }, key);
        player.Account = store.Load(key);
        player.Afterwards(() => clans.TellOfRecall(door, key));
        player.Afterwards(() => friends.ForEach(friend => SayGoodbye(key, friend)));
    }

    /// <summary>Takes somebody who is gone out of another's lists.</summary>
    void SayGoodbye(long key, FriendRow friend)
    {
        if (friend.List == NONE) return;
        eCOMMUNITY_FRIEND_LIST_TYPE list = friend.List switch { ONESIDE => REQUEST, REQUEST => ONESIDE, _ => FRIEND };
        players.Tell(friend.Other, new sGAME_NOT_FRIEND_DELETE { friendListType = list, deleteVexaKey = key });
    }

    /// <summary>Whatever is kept by player goes, but for what he has done for a clan: that is the clan's.</summary>
    static void Forget(SqliteConnection database, long key)
    {
        var tables = new List<string>();
        using (SqliteCommand select = Store.Command(database, TablesOfPlayers))
        using (SqliteDataReader rows = select.ExecuteReader())
            while (rows.Read()) tables.Add(rows.GetString(0));
        foreach (string table in tables) Store.Execute(database, $"DELETE FROM \"{table}\" WHERE player = $1", key);
        Store.Execute(database, "DELETE FROM friend WHERE other = $1", key);
        Store.Execute(database, "DELETE FROM whisper WHERE owner = $1 OR other = $1", key);
    }
}
