/*
 * Turns rewards into a row of icons. ShowIn converts the items of a table row to ITEM_INFO and
 * hands them to Show together with the points. Points aren't items, so they get an icon of their
 * own, built by CreatePointsInfo.
 */
namespace Plumefrolic;

/// <summary>Shows the rewards for work on the campus.</summary>
static class CampusRewards
{
    /// <summary>The name of a grade of work.</summary>
    public static string GetGradeName(eCAMPUS_ACTIVITY_GRADE grade) => CTextData.GetText($"TEAM_ACTIVITY_{(int)grade + 2}");

    public static NotItemRewardInfo CreatePointsInfo(int count)
    {
        TeamActivityPoint pointData = Campus.GetTeamActivityPointData();
        return new NotItemRewardInfo("clover", CTextData.GetText(pointData.m_tpName), CTextData.GetText(pointData.m_tpDescription), count);
    }

    public static void ShowIn(this TeamActivityReward reward, UIRect row) =>
        Show(row,
            [.. reward.RewardItems.Select(static item =>
                new ITEM_INFO { itemType = (byte)item.Type, itemId = item.Id, itemCount = item.Count })], reward.m_tpCount);

    /// <summary>Shows the items, followed by the points.</summary>
    public static void Show(UIRect row, IReadOnlyList<ITEM_INFO> items, int points)
    {
        // Three items need four icons with points, but three without. The points use the last
        // icon, at index items.Count, so the condition here must match the one below.
        List<UI_RewardItem> icons = UIUtil.ResizeChildren<UI_RewardItem>(row, items.Count + (points > 0 ? 1 : 0));
        for (int i = 0; i < items.Count; i++) icons[i].SetReward(items[i]);
        if (points > 0) icons[items.Count].SetRewardNotItem(CreatePointsInfo(points));
    }
}
