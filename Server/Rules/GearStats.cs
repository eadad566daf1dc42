namespace Plumefrolic.Server;

/// <summary>
/// The stat points of gear, in tenths. Random points go to the stats that a kind of gear is good for, most of them to the best one.
/// </summary>
static class GearStats
{
    /// <summary>Adds up the base stats, the bonus, the enchantment and the fitting.</summary>
    public static void UpdateTotals(GEARITEM gear)
    {
        short[] baseStats = Goods.GetStats(gear.itemId);
        for (int i = 0; i < baseStats.Length; i++)
            gear.totalAbt[i] = (short)(baseStats[i] + gear.abtBonus[i] + gear.abtEnchant[i] + gear.abtFitting[i]);
    }

    public static void AddRandomPoints(GEARITEM gear, short[] stats, int points)
    {
        short[] baseStats = Goods.GetStats(gear.itemId);
        int total = baseStats.Sum(static stat => stat);
        for (; points > 0; points--)
        {
            int roll = Random.Shared.Next(total), stat = 0;
            while ((roll -= baseStats[stat]) >= 0) stat++;
            stats[stat]++;
        }
    }
}
