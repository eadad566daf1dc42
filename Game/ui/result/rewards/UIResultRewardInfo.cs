namespace Plumefrolic;

/// <summary>One reward: its picture, how many of it, and what multiplied it.</summary>
public sealed class UIResultRewardInfo : Component
{
    public Image m_itemIcon;
    public Q4Text m_itemCountText;
    public UIRewardMarks m_Marks;
    public UIMiniTooltipLauncher m_Tooltip;

    /// <param name="isMarked">Of several rewards of a kind, one tells what multiplied them.</param>
    public void Init(eITEM_TYPE itemType, int itemCount, int itemID, bool isMarked)
    {
        UIUtil.ShowItemIcon(itemType, itemID, m_itemIcon);
        m_itemCountText.text = CUtil.GetMoneyCommaString(itemCount);
        m_Marks.m_Reward = isMarked ? (eBOOSTER_REWARD_TYPE)itemType : eBOOSTER_REWARD_TYPE.NONE;
        CUtil.SetMiniTooltipLauncher(m_Tooltip, itemType, itemID);
    }
}
