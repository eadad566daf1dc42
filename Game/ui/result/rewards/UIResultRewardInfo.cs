using System.Globalization;

namespace Plumefrolic;

/// <summary>A reward: its picture, its amount, and the reason for a multiplication.</summary>
public sealed class UIResultRewardInfo : Component
{
    public Image m_itemIcon;
    public Q4Text m_itemCountText;
    public Q4Text m_Reason;
    public UIRewardMarks m_Marks;
    public UIMiniTooltipLauncher m_Tooltip;

    /// <summary>The golfer who gets the reward; hidden for shared ones.</summary>
    public Image m_charIcon;

    /// <summary>The reason for missing coins.</summary>
    public Q4Text m_notEnoughCoin;

    /// <param name="isMarked">Whether to show the reason for a multiplication. Only one of several rewards of the same kind does.</param>
    public void Init(eITEM_TYPE itemType, int itemCount, int itemID, bool isMarked = false)
    {
        UIUtil.ShowItemIcon(itemType, itemID, m_itemIcon);
        Show(itemCount, isMarked ? (eBOOSTER_REWARD_TYPE)itemType : eBOOSTER_REWARD_TYPE.NONE);
        CUtil.SetMiniTooltipLauncher(m_Tooltip, itemType, itemID);
        if (itemType != eITEM_TYPE.COIN) return;
        UIUtil.ChangeSprite("Icons/", "match-coin", m_itemIcon);
        ShowMissingCoins(itemCount);
    }

    /// <summary>Shows points, which aren't an item.</summary>
    public void Init(string icon, int count, (string Name, string Description) texts)
    {
        UIUtil.ChangeSprite("Icons/", icon, m_itemIcon);
        Show(count, eBOOSTER_REWARD_TYPE.NONE);
        m_Tooltip.tooltipUpdateText = () => CUtil.GetItemToolTipText(texts.Name, texts.Description);
    }

    public void ShowOwner(eCHAR_TYPE charType)
    {
        UIUtil.ShowGolferIcon(charType, m_charIcon);
        m_charIcon.Object.Active = true;
    }

    void Show(int count, eBOOSTER_REWARD_TYPE multipliedReward)
    {
        m_itemCountText.text = CUtil.GetMoneyCommaString(count);
        m_Marks.m_Reward = multipliedReward;
        m_charIcon.Object.Active = m_notEnoughCoin.Object.Active = false;
    }

    void ShowMissingCoins(int wonCoins)
    {
        m_notEnoughCoin.TextKey = MatchCoinManager.Instance.IsBoxFull ? "MATCH_COIN_INFO_03" : "MATCH_COIN_NONE";
        m_notEnoughCoin.Object.Active = wonCoins < 1; // coins that have just filled the box were still won
        m_itemIcon.Object.Active = !m_notEnoughCoin.Object.Active; // the text replaces it
    }

    /// <param name="eventMultiply">The factor by which the amount is multiplied today; 0 for a normal day.</param>
    public void SetEventMultiply(float eventMultiply)
    {
        if (eventMultiply > 0f) m_itemCountText.text += string.Create(CultureInfo.InvariantCulture, $" (x{eventMultiply})");
    }
}
