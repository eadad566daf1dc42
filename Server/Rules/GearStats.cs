namespace Plumefrolic.Server;

/// <summary>
/// The stat points of gear, in tenths. Random points go to the stats that a kind of gear is good for, most of them to the best one.
/// </summary>
static class GearStats
{
    /// <summary>Adds up the base stats, the bonus, the enchantment and the fitting.</summary>
    public static void Sum(GEARITEM gear)
    {
        short[] usual = Goods.StatsOf(gear.itemId);
        for (int i = 0; i < usual.Length; i++)
            gear.totalAbt[i] = (short)(usual[i] + gear.abtBonus[i] + gear.abtEnchant[i] + gear.abtFitting[i]);
    }

    public static void Spread(GEARITEM gear, short[] part, int points)
    {
        short[] usual = Goods.StatsOf(gear.itemId);
        int all = usual.Sum(static stat => stat);
        for (; points > 0; points--)
        {
            int luck = Random.Shared.Next(all), stat = 0;
            while ((luck -= usual[stat]) >= 0) stat++;
            part[stat]++;
        }
    }
}
