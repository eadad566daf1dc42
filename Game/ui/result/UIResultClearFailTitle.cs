namespace Plumefrolic;

/// <summary>The large title at the end of a round: praise for the score, or the result of the round's task.</summary>
public sealed class UIResultClearFailTitle : Component
{
    public Lettering m_PanelClear;
    public Lettering m_PanelFailed;

    public void SetUI(eSINGLE_GAME_MODE gameMode)
    {
        bool hasTask = gameMode is eSINGLE_GAME_MODE.SINGLE_GAME_MODE_EVENT or eSINGLE_GAME_MODE.SINGLE_GAME_MODE_TRI;
        bool isClear = !hasTask || RoundMissions.CheckComplete();
        int score = Room.m_tMyPlayer.mRoundingRecords.TotalScore;
        m_PanelClear.Content = GetUpperText(hasTask ? "RESULT_STAGE_CLEAR" : GetTitleKey(score));
        m_PanelFailed.Content = GetUpperText("RESULT_STAGE_FAILED");
        m_PanelClear.Object.Active = isClear;
        m_PanelFailed.Object.Active = !isClear;
        Object.Active = true;
    }

    static string GetUpperText(string key) => CTextData.GetText(key).ToUpperInvariant();

    static string GetTitleKey(int score) => score switch
    {
        <= -5 => "RESULT_BRILLIANT",
        < 0 => "RESULT_GREAT",
        <= 5 => "RESULT_GOOD",
        _ => "RESULT_BRAVE",
    };
}
