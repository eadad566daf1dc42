using Microsoft.Data.Sqlite;
using static NetMessage.eCOMMUNITY_FRIEND_LIST_TYPE;

namespace Plumefrolic.Server;

/// <summary>Resets or deletes an account.</summary>
sealed class AccountResets(Store store, OnlinePlayers players, Clans clans)
{
    /// <summary>
    /// The number of former states that are kept. The first ones are never replaced, so frequent resets can't fill the disk.
    /// </summary>
    const int MaxFormerStates = 10;

    /// <summary>
    /// The table of holes in clan wars is left out, because it decides between equal scores of a clan, although it has no column for the
    /// clan.
    /// </summary>
    const string TablesOfPlayers = """
        SELECT name FROM sqlite_master WHERE type = 'table' AND name <> 'warHole'
            AND EXISTS (SELECT 1 FROM pragma_table_info(sqlite_master.name) WHERE name = 'player')
            AND NOT EXISTS (SELECT 1 FROM pragma_table_info(sqlite_master.name) WHERE name = 'clan')
        """;

    const string CountFormerStates = "SELECT count(DISTINCT life) FROM formerLife WHERE player = $1";

    /// <summary>
    /// Keeps some records: rewards for clan wars that must not be paid again, paid friend slots and friends found nearby, because
    /// friendships continue, and achievements.
    /// </summary>
    const string DeleteRecords =
        $"DELETE FROM record WHERE player = $1 AND kind NOT IN ('{nameof(WarPay)}', '{nameof(FriendSlots)}', "
        + $"'{nameof(NearbyFriends)}', '{nameof(AchievementPages.Achievement)}')";

    /// <summary>
    /// Resets the account. The old data is kept in case the player regrets it. The player must leave the clan first, because it would
    /// otherwise have a member without a name. An application is withdrawn, and so is the membership if the account is deleted. Friendships
    /// continue, but are hidden until the player has a new name.
    /// </summary>
    public async Task ResetAccount(Player player, sGAME_REQ_ACCOUNT_RESET request, sGAME_ANS_ACCOUNT_RESET answer)
    {
        bool isDeletion = request.resetCode.AsSpan().SequenceEqual(ResetWord.DeletionCode);
        if (!isDeletion && !request.resetCode.AsSpan().SequenceEqual(ResetWord.Code))
            throw new Refusal(eNETWORK_ERROR_MSG.NERR_INVALID_DATA);
        long key = player.Account.Key, appliedClan = 0;
        List<FriendRow> friends = [];
        // done first, because the notice needs the player's name
        if (isDeletion && clans.GetClan(key) is > 0 and var clan) (await clans.RemoveMember(key, clan))();
        await store.Write(database =>
        {
            if (ClanRows.GetClan(database, key) != 0) throw new Refusal(eNETWORK_ERROR_MSG.NERR_ALREADY_CLUB_POSITION);
            appliedClan = ClanRows.GetMembership(database, key).Clan;
            ClanRows.LeaveClan(database, key, store.Clock.Now);
            friends = FriendRows.Of(database, key);
            if (isDeletion)
            {
                DeletePlayer(database, key);
                return;
            }
            friends.RemoveAll(static friend => friend.List == REQUEST); // they stay until the player has a name
            foreach (FriendRow sentRequest in friends.Where(static friend => friend.List == ONESIDE)) // withdraws the player's own requests
                FriendRows.Set(database, store.Clock.Now, (key, NONE), (sentRequest.Other, NONE));
            using SqliteCommand count = Store.CreateCommand(database, CountFormerStates, key);
            long stateNumber = Math.Min((long)count.ExecuteScalar()!, MaxFormerStates - 1);
            Store.Execute(database, "DELETE FROM formerLife WHERE player = $1 AND life = $2", key, stateNumber);
            Store.Execute(database, "INSERT INTO formerLife SELECT player, $2, kind, id, content FROM record WHERE player = $1", key,
                stateNumber);
            Store.Execute(database, DeleteRecords, key);
            Store.Execute(database, "DELETE FROM tourRound WHERE player = $1", key); // avoids a match against the player's own old round
        }, key);
        player.Account = store.Load(key);
        player.Afterwards(() => clans.TellOfCancellation(appliedClan, key));
        player.Afterwards(() => friends.ForEach(friend => RemoveFromFriends(key, friend)));
    }

    /// <summary>Notifies another player that this one has been removed from the list.</summary>
    void RemoveFromFriends(long key, FriendRow friend)
    {
        if (friend.List == NONE) return;
        eCOMMUNITY_FRIEND_LIST_TYPE list = friend.List switch { ONESIDE => REQUEST, REQUEST => ONESIDE, _ => FRIEND };
        players.Tell(friend.Other, new sGAME_NOT_FRIEND_DELETE { friendListType = list, deleteVexaKey = key });
    }

    /// <summary>Deletes all data of a player except contributions to a clan, which belong to the clan.</summary>
    static void DeletePlayer(SqliteConnection database, long key)
    {
        var tables = new List<string>();
        using (SqliteCommand select = Store.CreateCommand(database, TablesOfPlayers))
        using (SqliteDataReader rows = select.ExecuteReader())
            while (rows.Read()) tables.Add(rows.GetString(0));
        foreach (string table in tables) Store.Execute(database, $"DELETE FROM \"{table}\" WHERE player = $1", key);
        Store.Execute(database, "DELETE FROM friend WHERE other = $1", key);
        Store.Execute(database, "DELETE FROM whisper WHERE owner = $1 OR other = $1", key);
    }
}
