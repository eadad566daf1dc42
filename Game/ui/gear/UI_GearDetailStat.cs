namespace Plumefrolic;

/// <summary>The sources of a piece's stats: a row for each stat, and one for the total.</summary>
public sealed class UI_GearDetailStat : Component
{
    /// <summary>
    /// The columns: the base value, the random bonus, levels, fitting and card. The total also shows the limit of random values.
    /// </summary>
    public Q4Text[] m_Cells;

    public void Show(ServerItemData gear, SkillCardEnchantData? card)
    {
        var cardStats = new int[(int)eABILITY_TYPE.MAX];
        if (card is { m_eStatType: < eABILITY_TYPE.MAX }) cardStats[(int)card.m_eStatType] = (int)card.statValue;
        int[][] sources = [gear.GetBaseStat(), [.. gear.gear_rank_abt], gear.GetEnchantStat(), gear.GetFittingStat(), cardStats];
        int[] maxPoints = [0, gear.itemInfo.gearInfo.rankBonusMax, 0, gear.GetFitiingMaxStat(), 0];
        for (int stat = 0; stat <= cardStats.Length; stat++)
            for (int source = 0; source < sources.Length; source++)
            {
                int points = stat < cardStats.Length ? sources[source][stat] : sources[source].Sum();
                m_Cells[stat * sources.Length + source].text = stat == cardStats.Length && maxPoints[source] > 0
                    ? $"{GearText.Points(points)}/{GearText.Points(maxPoints[source])}" : points == 0 ? "" : GearText.Points(points);
            }
    }

    public void OnClickDetailStat() => Object.Active = false;
}
