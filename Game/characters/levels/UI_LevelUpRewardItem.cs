/*
 * Fills one list cell from a LevelReward, with either a golfer's icon and name or an item's icon,
 * tooltip and amount.
 */
namespace Plumefrolic;

/// <summary>The reward of one level.</summary>
public sealed class UI_LevelUpRewardItem : InfinityCell<LevelReward>
{
    public Lettering m_Level;
    public Image m_Art;
    public Q4Text m_Count;
    public UIMiniTooltipLauncher m_Tooltip;

    /// <summary>Highlights the larger rewards of levels 5, 15, 25 and so on.</summary>
    public SceneObject m_Special;
    public SceneObject m_rewardNow;
    public SceneObject m_Taken;

    protected override void Show(LevelReward entry)
    {
        m_Level.Content = $"{entry.Level}";
        // The golfer branch never sets the tooltip's content, so the launcher is switched off for
        // golfers.
        m_Tooltip.Interactable = entry.Golfer is null;
        if (entry.Golfer is { } golfer)
        {
            UIUtil.ShowGolferIcon(golfer.mCharType, m_Art);
            m_Count.TextKey = golfer.name;
        }
        else
        {
            UIUtil.ShowItemIcon(entry.Kind, entry.ItemId, m_Art);
            CUtil.SetMiniTooltipLauncher(m_Tooltip, entry.Kind, entry.ItemId);
            m_Count.text = ItemManager.IsMoneyType(entry.Kind) ? CUtil.GetMoneyCommaString(entry.Count) : $"x{entry.Count}";
        }
        // Tests levelmin of the level's row: 15 leaves 0 and highlights, 12 leaves 2. Without a
        // row the comparison is null == 0, which is false.
        m_Special.Active = CCharacterLevelData.Instance.GetCharacterLevel(entry.Level)?.levelmin % 5 == 0;
        m_rewardNow.Active = entry.IsNext;
        m_Taken.Active = entry.IsTaken;
    }
}
