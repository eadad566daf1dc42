namespace Plumefrolic;

/// <summary>The content of the tins for all grades. The list opens at the player's own grade.</summary>
public sealed class UITimeEventInfoPopup : UIPopupBase
{
    public Q4Text m_sDescText;
    public InfinityScrollView m_sScrollRect;

    RewardTimeEvent? m_sRewardData;

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        m_sRewardData = TimeEventManager.Instance.OwnTin;
        if (m_sRewardData is null || TimeEventManager.Instance.Tins is not { } tins) return;
        m_sDescText.text = CTextData.GetTextFormat("REWARD_TIME_EVENT_DESC_01", m_sRewardData.cool_time / 60);
        m_sScrollRect.Show(
            [.. tins.Values.Where(static tin => tin.grade <= eMATCH_GRADE.MASTER).OrderByDescending(static tin => tin.grade)],
            UITimeEventInfoReward.IsOwn);
    }

    public void OnClickPercentageInfo()
    {
        if (m_sRewardData is not null) Windows.ShowOdds(m_sRewardData.reward_id);
    }
}

public static class TimeEventWindows
{
    public static UIPopupBase? ShowPopupTimeEventInfo(this UIWindowManager windows) =>
        windows.ShowMenuPopup(PathData.UI_PREFAB_PATH, "UI_POPUP_GRADEBOX_INFO");
}
