namespace Plumefrolic;

/// <summary>
/// How somebody plays, what he has looked at, and what he has yet to be told, as far as this machine remembers it. Each of them is read only when it is
/// needed: a login may still find that the player has begun anew elsewhere, or never heard that it was done.
/// </summary>
static class FormerTeam
{
    public static void Forget()
    {
        RoomManager.OnAccountReset();
        MatchModeManager.OnAccountReset();
        TriModeManager.OnAccountReset();
        Tricks.OnAccountReset();
        OpenInvitationalManager.OnAccountReset();
        TutorialDataManager.OnAccountReset();
        UnheardPlace.OnAccountReset();
        ToldNotes.OnAccountReset();
        CCashShop.OnAccountReset();
    }
}
