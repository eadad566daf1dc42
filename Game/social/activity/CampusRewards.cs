namespace Plumefrolic;

/// <summary>Shows the rewards for work on the campus.</summary>
static class CampusRewards
{
    /// <summary>The name of a grade of work.</summary>
    public static string NameOf(eCAMPUS_ACTIVITY_GRADE grade) => CTextData.GetText($"TEAM_ACTIVITY_{(int)grade + 2}");

    public static NotItemRewardInfo Points(int count)
    {
        TeamActivityPoint rule = Campus.GetTeamActivityPointData();
        return new NotItemRewardInfo("clover", CTextData.GetText(rule.m_tpName), CTextData.GetText(rule.m_tpDescription), count);
    }

    public static void ShowIn(this TeamActivityReward reward, UIRect row) =>
        Show(row,
            [.. reward.Things.Select(static thing =>
                new ITEM_INFO { itemType = (byte)thing.Type, itemId = thing.Id, itemCount = thing.Count })], reward.m_tpCount);

    /// <summary>Shows the items, followed by the points.</summary>
    public static void Show(UIRect row, IReadOnlyList<ITEM_INFO> things, int points)
    {
        List<UI_RewardItem> icons = UIUtil.ResizeChildren<UI_RewardItem>(row, things.Count + (points > 0 ? 1 : 0));
        for (int i = 0; i < things.Count; i++) icons[i].SetReward(things[i]);
        if (points > 0) icons[things.Count].SetRewardNotItem(Points(points));
    }
}
