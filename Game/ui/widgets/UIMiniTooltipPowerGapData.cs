namespace Plumefrolic;

/// <summary>Shows what each stat brings by how far it is above the power, and where the golfer is.</summary>
public sealed class UIMiniTooltipPowerGapData : UIMiniTooltip
{
    /// <summary>The greatest gap first.</summary>
    public UIPowerGapRow[] m_Rows;

    internal void Fill(IReadOnlyList<PowerGapData> golfer)
    {
        foreach (IGrouping<eABILITY_TYPE, PowerGapData> stat in Items.GetPowerGapScript().Values.GroupBy(static gap => gap.stat_category))
            foreach ((int row, PowerGapData gap) in stat.OrderByDescending(static gap => gap.power_gap_max).Index())
                m_Rows[row].Show(gap, golfer.Contains(gap));
    }
}
