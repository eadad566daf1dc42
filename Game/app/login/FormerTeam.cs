namespace Plumefrolic;

/// <summary>
/// How somebody plays, what he has looked at, and what he has yet to be told, as far as this machine remembers it. All of it can still be
/// forgotten after a login: that may find that the player has begun anew elsewhere, or never heard that it was done.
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
        Lessons.OnAccountReset();
        UnheardPlace.OnAccountReset();
        ToldNotes.OnAccountReset();
        Story.OnAccountReset();
    }
}
