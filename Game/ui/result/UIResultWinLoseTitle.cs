namespace Plumefrolic;

/// <summary>The large title at the end of a match between parties.</summary>
public sealed class UIResultWinLoseTitle : Component
{
    public Lettering objWin;
    public Lettering objLose;

    public void SetUI(eRESULT result)
    {
        bool hasLost = result is eRESULT.NOTPLAY or eRESULT.LOSE;
        objWin.Content = result == eRESULT.DRAW ? "ALL SQUARE" : "YOU WIN!";
        objWin.Object.Active = !hasLost;
        objLose.Object.Active = hasLost;
        Object.Active = true;
        SoundManager.Instance?.PlayGameSE(hasLost ? "SE_Play_Result_Lose" : "SE_Play_Result_Win", 1f);
    }
}
