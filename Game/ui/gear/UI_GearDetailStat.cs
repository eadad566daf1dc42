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
        var inCard = new int[(int)eABILITY_TYPE.MAX];
        if (card is { m_eStatType: < eABILITY_TYPE.MAX }) inCard[(int)card.m_eStatType] = (int)card.statValue;
        int[][] parts = [gear.GetBaseStat(), [.. gear.gear_rank_abt], gear.GetEnchantStat(), gear.GetFittingStat(), inCard];
        int[] max = [0, gear.itemInfo.gearInfo.rankBonusMax, 0, gear.GetFitiingMaxStat(), 0];
        for (int stat = 0; stat <= inCard.Length; stat++)
            for (int part = 0; part < parts.Length; part++)
            {
                int points = stat < inCard.Length ? parts[part][stat] : parts[part].Sum();
                m_Cells[stat * parts.Length + part].text = stat == inCard.Length && max[part] > 0
                    ? $"{GearText.Points(points)}/{GearText.Points(max[part])}" : points == 0 ? "" : GearText.Points(points);
            }
    }

    public void OnClickDetailStat() => Object.Active = false;
}
