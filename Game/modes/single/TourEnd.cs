namespace Plumefrolic;

/// <summary>A tour or its week may end during a round. The round can be finished, but no longer counts.</summary>
static class TourEnd
{
    /// <summary>Tells the player, only once.</summary>
    public static void AnnounceIfOver()
    {
        if (Room.SingleGameMode == eSINGLE_GAME_MODE.SINGLE_GAME_MODE_OPENINVITATIONAL && Invitational.TryAnnounceEnd())
            UIWindowManager.Instance?.ShowInstancePopup("INVITATIONAL_END_MESSAGE");
        if (Room.SingleGameMode != eSINGLE_GAME_MODE.SINGLE_GAME_MODE_TOUR || Tour.m_bCompetitionEnd || !Tour.IsEndCompetition()) return;
        Tour.m_bCompetitionEnd = true; // the message needn't be repeated for the next golfer of the team
        UIWindowManager.Instance?.ShowInstancePopup("TOUR_END_MESSAGE");
    }
}
