namespace Plumefrolic;

/// <summary>The bonuses of all stats for a certain difference to the power.</summary>
public sealed class UIPowerGapRow : Component
{
    static readonly Color ReachedColor = Color.White, MissedColor = new(0.6f, 0.6f, 0.6f);

    public Q4Text m_StatRange;

    /// <summary>From control to putting.</summary>
    public Q4Text[] m_Descs;

    public void Show(PowerGapData gap, bool isReached)
    {
        Q4Text description = m_Descs[gap.stat_category - eABILITY_TYPE.CONTROL];
        if (gap.m_sPowerGapAbilityList.Count == 0) description.TextKey = "POWER_GAP_NONE";
        else description.text = string.Join('\n', gap.m_sPowerGapAbilityList.Select(static ability => ability.GetDescStr()));
        description.Color = isReached ? ReachedColor : MissedColor;
        if (gap.stat_category != eABILITY_TYPE.CONTROL) return;
        m_StatRange.text = GetRangeText(gap);
        m_StatRange.Color = CUtil.GetPowerGapColor(gap.powergaplevel);
    }

    /// <summary>An open range is named by its inner limit.</summary>
    static string GetRangeText(PowerGapData gap) =>
        gap.power_gap_max < 0 ? $"{gap.power_gap_max}" : gap.power_gap_min > 0
            ? $"{gap.power_gap_min}" : $"{gap.power_gap_min}~{gap.power_gap_max}";
}
