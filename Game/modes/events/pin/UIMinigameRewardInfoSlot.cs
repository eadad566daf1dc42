using System.Globalization;

namespace Plumefrolic;

/// <summary>How near three balls must come together, and what that brings.</summary>
public sealed class UIMinigameRewardInfoSlot : Component
{
    /// <summary>A prize with a larger distance is given to everybody.</summary>
    const float Anywhere = 1000f;

    public Q4Text m_textRecordRangeMax;
    public Image m_imgRewardIcon;
    public Q4Text m_textRewardValue;

    public void SetUI(MinigameReward? prize)
    {
        Object.Active = prize is not null;
        if (prize is null) return;
        m_textRecordRangeMax.text = prize.rewardRecordMax > Anywhere ? CTextData.GetText("MINIGAME_ANYWHERE")
            : CTextData.GetTextFormat("MINIGAME_UP_TO", Units.GetDistanceString(prize.rewardRecordMax, "0.#"));
        UIUtil.ShowItemIcon(prize.rewardType, prize.rewardID, m_imgRewardIcon);
        m_textRewardValue.text = prize.rewardValue.ToString("#,0", CultureInfo.InvariantCulture);
    }
}
