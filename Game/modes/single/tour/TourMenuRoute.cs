using static NetMessage.eSERVER_GAME_REQ;

namespace Plumefrolic;

/// <summary>The tour's menu. It opens after the server has sent the state of the player's tour.</summary>
sealed class TourMenuRoute() : MenuRoute("UI_COMPETITION", GAME_REQ_SINGLE_GAME_INFO, GAME_REQ_TOUR_INFO)
{
    protected override void Open(MenuChange change)
    {
        CCompetitionManager competition = Tour;
        change.AddParameter("isFirstCompetition", competition.IsFirstStartCompetition());
        competition.m_bCompetitionEnd = false;
        competition.PacketProcess(() => base.Open(change), DenyEntry);
    }
}
