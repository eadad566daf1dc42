namespace Plumefrolic;

/// <summary>Celebrates a new level of the team.</summary>
public sealed class UI_AccountLevelUpPopup : UIStagePopup
{
    public Q4Text m_Title;
    public Lettering m_LvText;

    public override void OnEnter(Metadata? metadata)
    {
        m_Title.text = CTextData.GetTextFormat("CAPTAIN_NAME", Login.teamName);
        m_LvText.Content = $"{metadata.Get("curLv", 1u):00}";
        base.OnEnter(metadata);
        if (!HasStage) TakeStage(LobbyStage.OpenHappyTeam());
    }

    public void OnClickThanks() => OnClose();
}

static class LevelupOpener
{
    public static UIPopupBase? ShowLevelupPopup(this UIWindowManager windows, uint level) =>
        windows.ShowMenuPopup(PathData.UI_PREFAB_PATH, "UI_Team_Level_Up", new Metadata { { "curLv", level } });
}
