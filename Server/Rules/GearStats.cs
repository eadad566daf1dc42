namespace Plumefrolic.Server;

/// <summary>Where the points of gear come from, in tenths. What is drawn falls on the stats that its kind is good for, on the best most often.</summary>
static class GearStats
{
    /// <summary>Gear is worth what all its parts give together.</summary>
    public static void Sum(GEARITEM gear)
    {
        short[] usual = Goods.StatsOf(gear.itemId);
        for (int i = 0; i < usual.Length; i++) gear.totalAbt[i] = (short)(usual[i] + gear.abtBonus[i] + gear.abtEnchant[i] + gear.abtFitting[i]);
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
