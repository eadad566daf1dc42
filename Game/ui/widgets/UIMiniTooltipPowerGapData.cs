namespace Plumefrolic;

/// <summary>Shows what each stat brings by how far it is above the power, and where the golfer is.</summary>
public sealed class UIMiniTooltipPowerGapData : UIMiniTooltip
{
    /// <summary>The greatest gap first.</summary>
    public UIPowerGapRow[] m_Rows;

    public static UIMiniTooltip? Open(IReadOnlyList<PowerGapData> golfer, UIRect target) =>
        Open<UIMiniTooltipPowerGapData>("UI_Popup_StatInfo", target, card => card.Fill(golfer));

    void Fill(IReadOnlyList<PowerGapData> golfer)
    {
        foreach (PowerGapData gap in Items.GetPowerGapScript().Values)
            m_Rows[m_Rows.Length - 1 - gap.powergaplevel].Show(gap, golfer.Contains(gap));
    }
}
