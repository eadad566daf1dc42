namespace Plumefrolic;

/// <summary>Announces a better rank in the league once.</summary>
public sealed class UI_SingleLeagueRankChangePopup : UIPopupBase
{
    public UISingleLeagueRankChange m_RankChange;

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        m_RankChange.ShowUI(League.m_data.m_prevRanking);
    }

    public void OnClickClose() => OnClose();
}

public static class LeagueResultWindows
{
    public static UIPopupBase? ShowSingleLeagueRankChange(this UIWindowManager windows) =>
        windows.ShowMenuPopup(PathData.UI_PREFAB_PATH, "UI_SIGLE_RANK_CHANGE");
}
