namespace Plumefrolic;

/// <summary>Two players who meet in a round of the cup.</summary>
public sealed class UI_SingleTourmentSlotParent : Component
{
    public UI_SingleTourmentSlot slotPlayer1;
    public UI_SingleTourmentSlot slotPlayer2;

    public void SetUI(SingleLeaguePlayer player1, SingleLeaguePlayer player2, int round)
    {
        slotPlayer1.SetUI(player1, player1.GetRoundLastRank(round));
        slotPlayer2.SetUI(player2, player2.GetRoundLastRank(round));
    }

    /// <summary>For players who aren't known yet.</summary>
    public void SetEmpty()
    {
        slotPlayer1.SetUI(null, 0);
        slotPlayer2.SetUI(null, 0);
    }
}
