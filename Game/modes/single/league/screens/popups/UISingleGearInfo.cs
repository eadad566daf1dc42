using System.Collections.Immutable;

namespace Plumefrolic;

/// <summary>The lent gear: its level, the stat that it mainly improves, and the grades that it can reach.</summary>
public sealed class UISingleGearInfo : UIPopupBase
{
    static readonly ImmutableArray<string> StatNames = ["STAT_POWER", "STAT_CONTROL", "STAT_IMPACT", "STAT_MENTAL", "STAT_PUTT"];

    public Image m_ItemIcon;
    public Q4Text m_ItemName;
    public Q4Text m_ItemLevel;
    public Slider m_BirdSlider;
    public Q4Text m_ItemBirdPoint;
    public Q4Text m_StatName;

    /// <summary>The stat as it was lent, what the levels have added, and what it can become.</summary>
    public Q4Text m_MinStat;
    public Q4Text m_AddStat;
    public Q4Text m_MAXStat;
    public SceneObject m_Steps;
    public Q4Text m_Description;

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        EnableBackgroundClose = false;
        if (LeagueGear.m_GearData is not { } gear) return;
        Show(gear, m_ItemIcon, m_ItemName, m_ItemLevel);
        m_BirdSlider.Object.Active = !gear.IsMaxLevel;
        m_BirdSlider.Value = gear.ProgressAt(gear.BirdPoint);
        m_ItemBirdPoint.text = gear.IsMaxLevel ? "0" : $"{gear.BirdPoint % gear.level_up_point}/{gear.level_up_point}";
        ShowStat(gear);
        ShowSteps(m_Steps, gear);
        m_Description.text = DescribeGrades(gear);
    }

    void ShowStat(SingleLeagueGearData gear)
    {
        int stat = gear.GearGroup.type switch
        {
            ITEM_TYPE.IRON or ITEM_TYPE.CLUB_BAG => 1,
            ITEM_TYPE.WEDGE or ITEM_TYPE.CLUB_COVER => 2,
            ITEM_TYPE.PUTTER => 4,
            _ => 0,
        };
        int lentStat = gear.GearGroup.StatsAt(0)[stat];
        m_StatName.TextKey = StatNames[stat];
        m_MinStat.text = $"{lentStat / CharacterStats.Point}";
        m_AddStat.text = $"+{(gear.GearGroup.StatsAt(gear.Level)[stat] - lentStat) / CharacterStats.Point}";
        m_MAXStat.text = $"/{gear.GearGroup.StatsAt(gear.GearGroup.max_level)[stat] / CharacterStats.Point}";
    }

    /// <summary>The grades that the gear has reached, or when it reaches the first.</summary>
    static string DescribeGrades(SingleLeagueGearData gear)
    {
        IReadOnlyList<SingleGearRewardItem> steps = gear.GearGroup.RewardItems;
        if (steps.LastOrDefault(step => step.IsReachedBy(gear.Level)) is not { } lastStep)
            return CTextData.GetTextFormat("SINGLEMODE_143", steps.Count > 0 ? steps[0].RewardLevel : gear.GearGroup.max_level);
        return CTextData.GetTextFormat("SINGLEMODE_142",
            lastStep == steps[0] ? GradeText(lastStep) : $"{GradeText(steps[0])} ~ {GradeText(lastStep)}");
    }

    static string GradeText(SingleGearRewardItem step) =>
        $"<color=#{UIUtil.ToColorString(CUtil.GetGradeColor(step.RewardRank))}>{CTextData.GetText($"RANK_{step.RewardRank}")}</color>";

    public static void Show(SingleLeagueGearData gear, Image icon, Q4Text name, Q4Text level)
    {
        UIUtil.ChangeSprite("Icons/", gear.Look?.img_icon ?? "bag", icon);
        name.TextKey = gear.Look?.name ?? "";
        level.text = CTextData.GetTextFormat("LEAGUE_GEAR_OF", gear.ShownLevel, gear.GearGroup.max_level);
    }

    public static void ShowSteps(SceneObject row, SingleLeagueGearData gear)
    {
        IReadOnlyList<SingleGearRewardItem> steps = gear.GearGroup.RewardItems;
        int lastReachedIndex = steps.Count(step => step.IsReachedBy(gear.Level)) - 1;
        List<UISingleGearReward> tiles = UIUtil.ResizeChildren<UISingleGearReward>(row.Transform, steps.Count);
        for (int i = 0; i < steps.Count; i++)
            tiles[i].SetReward(gear, steps[i], i > 0 ? steps[i - 1] : null, isLastReached: i == lastReachedIndex);
    }

    public void OnClickClose() => OnClose();
}
