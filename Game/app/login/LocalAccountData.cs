namespace Plumefrolic;

/// <summary>
/// Everything that this device remembers about a player: settings for play, what they have seen, and news that they haven't heard yet. It
/// can still be removed after a login, which may show that the player has started again on another device, or was never told that this had
/// worked.
/// </summary>
static class LocalAccountData
{
    public static void Clear()
    {
        RoomManager.OnAccountReset();
        MatchModeManager.OnAccountReset();
        TriModeManager.OnAccountReset();
        Tricks.OnAccountReset();
        OpenInvitationalManager.OnAccountReset();
        Lessons.OnAccountReset();
        UnconfirmedRank.OnAccountReset();
        AccountNotes.OnAccountReset();
        Story.OnAccountReset();
    }
}
