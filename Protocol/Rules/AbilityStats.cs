namespace NetMessage;

/// <summary>The effect of abilities on golfers' stats, calculated in the same way by game and server.</summary>
public static class AbilityStats
{
    /// <summary>Stats are stored in tenths of the displayed points.</summary>
    public const int TenthsPerPoint = 10;

    /// <summary>The sum of all stats in points. Only the sum is rounded.</summary>
    public static int Overall(IEnumerable<int> stats) => (int)MathF.Round(stats.Sum() / (float)TenthsPerPoint);

    /// <summary>The stats that each effect increases. Some effects increase two stats, which are both part of their names.</summary>
    static readonly ILookup<eABILITY_EFFECT, int> StatsByEffect = Enum.GetValues<eABILITY_EFFECT>()
        .SelectMany(static effect => Enumerable.Range(0, (int)eABILITY_TYPE.MAX)
            .Where(stat => Increases(effect, (eABILITY_TYPE)stat)).Select(stat => (effect, stat)))
        .ToLookup(static entry => entry.effect, static entry => entry.stat);

    static bool Increases(eABILITY_EFFECT effect, eABILITY_TYPE stat) =>
        effect == eABILITY_EFFECT.ALLSTAT || $"{effect}".Split('_').Contains($"{EffectOn(stat)}");

    /// <summary>The effect that increases a stat.</summary>
    public static eABILITY_EFFECT EffectOn(eABILITY_TYPE stat) => stat switch
    {
        eABILITY_TYPE.POWER => eABILITY_EFFECT.POWER,
        eABILITY_TYPE.CONTROL => eABILITY_EFFECT.CONTROL,
        eABILITY_TYPE.IMPACT => eABILITY_EFFECT.IMPACT,
        eABILITY_TYPE.MENTAL => eABILITY_EFFECT.MENTAL,
        _ => eABILITY_EFFECT.PUTT,
    };

    /// <summary>Returns the bonuses on power, control, impact, mental strength and putting.</summary>
    /// <param name="abilities">Each effect with its points.</param>
    public static int[] Sum(IEnumerable<(eABILITY_EFFECT Effect, float Points)> abilities)
    {
        var stats = new int[(int)eABILITY_TYPE.MAX];
        foreach ((eABILITY_EFFECT effect, float points) in abilities)
            foreach (int stat in StatsByEffect[effect]) stats[stat] += (int)points * TenthsPerPoint;
        return stats;
    }
}
