namespace Plumefrolic;

/// <summary>A step of the lent gear, and what it brings.</summary>
public sealed class UISingleGearReward : Component
{
    public Image m_ItemIcon;
    public Q4Text m_Level;
    public SceneObject m_On;

    public void SetReward(SingleGearRewardItem step, bool isReached)
    {
        int id = (int)step.RewardItemIdx;
        eITEM_TYPE type = ItemManager.GetServerItemType(Items.GetItem(id).type);
        UIUtil.ShowItemIcon(type, id, m_ItemIcon);
        CUtil.SetMiniTooltipLauncher(m_ItemIcon.Object.Get<UIMiniTooltipLauncher>(), type, id);
        m_Level.text = CTextData.GetTextFormat("LEAGUE_GEAR_LEVEL", step.RewardLevel);
        m_On.Active = isReached;
    }
}
