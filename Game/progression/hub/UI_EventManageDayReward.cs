/*
 * Fills one line of a daily package, with the amount for a day and the amount for the whole run.
 */
namespace Plumefrolic;

/// <summary>The reward that a package pays each day, and its total.</summary>
public sealed class UI_EventManageDayReward : Component
{
    public UI_RewardItem m_Reward;
    public Q4Text repeatMainItemDecsSingle;
    public Q4Text repeatMainItemDecsTotal;

    public void SetInfo(CPeriodPackageShopData day)
    {
        m_Reward.SetReward(day.m_rewardType, day.m_itemId, day.m_rewardCount);
        repeatMainItemDecsSingle.text =
            CTextData.GetTextFormat("PACKAGE_A_DAY", day.m_rewardCount, CUtil.GetItemName(day.m_rewardType, day.m_itemId));
        // 50 a day for 30 days gives 1500. The cast comes before the multiplication, so the
        // product is computed as a long.
        repeatMainItemDecsTotal.text =
            CTextData.GetTextFormat("PACKAGE_IN_ALL", (long)day.m_rewardCount * day.m_dailyRewardCnt, day.m_dailyRewardCnt);
    }
}
