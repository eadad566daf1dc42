namespace Plumefrolic;

/// <summary>A part of the current reward, with its reason.</summary>
public sealed class UI_ClanWarMain_LobbyRewardCellView : Component
{
    public Q4Text m_Text;
    public Image m_ItemImg;
    public Q4Text m_ItemCount;
    public UIMiniTooltipLauncher m_TooltipLauncher;

    public void SetData(ClanWarReward reward)
    {
        m_Text.TextKey = reward.Source;
        UIUtil.ShowPictureLater(CUtil.GetRewardIconImageName(reward.Type, reward.Id, 0), m_ItemImg);
        m_ItemCount.text = $"{reward.Count:N0}";
        m_TooltipLauncher.tooltipUpdateText = () => CUtil.GetItemName(reward.Type, reward.Id, reward.Count);
    }
}
