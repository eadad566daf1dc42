using System.Globalization;

namespace Plumefrolic;

/// <summary>An item of the consolation reward.</summary>
public sealed class UIRoundResultMatchLoseRewardSlot : Component
{
    const int RoundUpMinutes = 50;

    public Image m_RewarIconImage;
    public Q4Text m_RewardNameText;
    public Q4Text m_RewardCountText;

    /// <summary>The duration of a bonus.</summary>
    public SceneObject m_RewardBuff;
    public Q4Text m_RewardBuffTimeText;

    public void Init(ITEM_INFO reward)
    {
        var type = (eITEM_TYPE)reward.itemType;
        UIUtil.ShowItemIcon(type, reward.itemId, m_RewarIconImage);
        m_RewardNameText.text = CUtil.GetItemName(type, reward.itemId);
        m_RewardCountText.text = $"x{CUtil.GetMoneyCommaString(reward.itemCount)}";
        m_RewardBuff.Active = type == eITEM_TYPE.BUFF;
        if (!m_RewardBuff.Active) return;
        m_RewardBuffTimeText.text = FormatRemainingHours(TimeManager.SetTime(reward.expirationTime) - ServerClock.GetCurrentTime());
    }

    /// <summary>Rounds up if the hour is nearly full.</summary>
    public static string FormatRemainingHours(TimeSpan remainingTime) =>
        string.Create(CultureInfo.InvariantCulture, $"{(int)remainingTime.TotalHours + (remainingTime.Minutes > RoundUpMinutes ? 1 : 0)}h");
}
