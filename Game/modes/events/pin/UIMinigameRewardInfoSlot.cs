using System.Globalization;

namespace Plumefrolic;

/// <summary>A prize, and the total distance to the pin that three balls may have for it.</summary>
public sealed class UIMinigameRewardInfoSlot : Component
{
    /// <summary>Everybody gets a prize whose maximum distance is larger than this.</summary>
    const float MaxDistanceLimit = 1000f;

    public Q4Text m_textRecordRangeMax;
    public Image m_imgRewardIcon;
    public Q4Text m_textRewardValue;

    public void SetUI(MinigameReward? prize)
    {
        Object.Active = prize is not null;
        if (prize is null) return;
        m_textRecordRangeMax.text = prize.rewardRecordMax > MaxDistanceLimit ? CTextData.GetText("MINIGAME_ANYWHERE")
            : CTextData.GetTextFormat("MINIGAME_UP_TO", DistanceUnits.GetDistanceString(prize.rewardRecordMax, "0.#"));
        UIUtil.ShowItemIcon(prize.rewardType, prize.rewardID, m_imgRewardIcon);
        m_textRewardValue.text = prize.rewardValue.ToString("#,0", CultureInfo.InvariantCulture);
    }
}
