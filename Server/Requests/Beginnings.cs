namespace Plumefrolic.Server;

/// <summary>Lets a player begin anew.</summary>
sealed class Beginnings(Store store)
{
    /// <summary>
    /// What the player had is set aside, not destroyed: somebody may regret it. A clan would keep a member without a name, so he leaves it first;
    /// if he only waits at its door, he is gone.
    /// </summary>
    public async Task StartAnew(Player player, sGAME_REQ_ACCOUNT_RESET request, sGAME_ANS_ACCOUNT_RESET answer)
    {
        if (!request.resetCode.AsSpan().SequenceEqual(ResetWord.Code)) throw new Refusal(eNETWORK_ERROR_MSG.NERR_INVALID_DATA);
        long key = player.Account.Key;
        await store.Write(database =>
        {
            if (ClanRows.ClanOf(database, key) != 0) throw new Refusal(eNETWORK_ERROR_MSG.NERR_ALREADY_CLUB_POSITION);
            ClanRows.GoHome(database, key);
            Store.Execute(database, "DELETE FROM discarded WHERE player = $1", key);
            Store.Execute(database, "INSERT INTO discarded SELECT * FROM record WHERE player = $1", key);
            Store.Execute(database, "DELETE FROM record WHERE player = $1", key);
        });
        player.Account = store.Load(key);
    }
}
