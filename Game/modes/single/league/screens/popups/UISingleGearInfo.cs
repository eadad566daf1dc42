namespace Plumefrolic;

/// <summary>The lent gear: its level, what it does, and what its grades bring at the season's end.</summary>
public sealed class UISingleGearInfo : UIPopupBase
{
    public Image m_ItemIcon;
    public Q4Text m_ItemName;
    public Q4Text m_ItemLevel;
    public Slider m_BirdSlider;
    public Q4Text m_ItemBirdPoint;
    public UISingleGearStat[] m_Stats;
    public SceneObject m_Steps;
    public Q4Text m_Description;

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        EnableBackgroundClose = false;
        if (LeagueGear.m_GearData is not { } gear) return;
        Show(gear, m_ItemIcon, m_ItemName, m_ItemLevel);
        m_BirdSlider.Value = gear.ProgressAt(gear.BirdPoint);
        m_ItemBirdPoint.text = gear.IsMaxLevel ? "" : $"{gear.BirdPoint % gear.level_up_point}/{gear.level_up_point}";
        UISingleGearStat.Show(m_Stats, gear.GearGroup.StatsAt(gear.Level), gear.GearGroup.StatsAt(gear.GearGroup.max_level));
        int reached = ShowSteps(m_Steps, gear);
        SingleGearRewardItem next = gear.GearGroup.RewardItems[Math.Min(reached, gear.GearGroup.RewardItems.Count - 1)];
        m_Description.text = reached < gear.GearGroup.RewardItems.Count ? CTextData.GetTextFormat("SINGLEMODE_143", next.RewardLevel)
            : CTextData.GetText("SINGLEMODE_142");
    }

    public static void Show(SingleLeagueGearData gear, Image icon, Q4Text name, Q4Text level)
    {
        UIUtil.ChangeSprite("Icons/", gear.Look?.img_icon ?? "bag", icon);
        name.TextKey = gear.Look?.name ?? "";
        level.text = CTextData.GetTextFormat("LEAGUE_GEAR_OF", gear.Level, gear.GearGroup.max_level);
    }

    /// <returns>How many steps the gear has reached.</returns>
    public static int ShowSteps(SceneObject row, SingleLeagueGearData gear)
    {
        List<SingleGearRewardItem> steps = [.. gear.GearGroup.RewardItems.Where(static step => step.RewardLevel > 0)];
        List<UISingleGearReward> tiles = UIUtil.ResizeChildren<UISingleGearReward>(row.Transform, steps.Count);
        for (int i = 0; i < steps.Count; i++) tiles[i].SetReward(steps[i], steps[i].IsReachedBy(gear.Level));
        return steps.Count(step => step.IsReachedBy(gear.Level));
    }

    public void OnClickClose() => OnClose();
}
