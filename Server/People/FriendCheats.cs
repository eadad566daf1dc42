namespace Plumefrolic.Server;

/// <summary>Lets testers send gifts without a limit. Only available on a server that was started for testing.</summary>
sealed class FriendCheats(Store store)
{
    public Task ResetGifts(Player player, sGAME_REQ_CHEAT_FRIEND_GIFT_INIT request, sGAME_ANS_CHEAT_FRIEND_GIFT_INIT answer) =>
        store.Write(database =>
    {
        long key = player.Account.Key;
        answer.initFriendVexaKeys = FriendRows.Of(database, key).ConvertAll(static row => row.Other);
        FriendRows.ResetGifts(database, key);
    });
}
