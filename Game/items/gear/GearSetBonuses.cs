namespace Q4;

/// <summary>What the worn pieces of gear sets give together. Two bonuses are the most: a third one, the least, is left out.</summary>
public sealed class GearSetBonuses
{
    const int MostBonuses = 2;

    readonly List<AbilityData> abilities = [];
    readonly Dictionary<GearSetItemData, List<AbilityData>> bySet = [];

    public IReadOnlyList<AbilityData> Abilities => abilities;

    public IReadOnlyDictionary<GearSetItemData, List<AbilityData>> BySet => bySet;

    /// <summary>The last set that gives the bonus for its first pieces.</summary>
    public GearSetTier? FirstTier { get; private set; }

    /// <summary>What is reached but doesn't count.</summary>
    public GearSetTier? Excluded { get; private set; }

    public static GearSetBonuses Of(eCHAR_TYPE golfer, IReadOnlyList<SetItemSubData> pieces)
    {
        var bonuses = new GearSetBonuses();
        List<GearSetTier> reached = [.. Reached(pieces, 0), .. Reached(pieces, 1)];
        if (reached.Count > MostBonuses)
            reached.Remove(bonuses.Excluded = reached.OrderByDescending(tier => tier.Set.rank).ThenByDescending(tier => tier.Count).Last());
        foreach (GearSetTier tier in reached) bonuses.Add(tier, golfer);
        return bonuses;
    }

    /// <summary>A piece that has helped to complete its own set doesn't count for the other one.</summary>
    static IEnumerable<GearSetTier> Reached(IReadOnlyList<SetItemSubData> pieces, int tier)
    {
        var counts = new Dictionary<int, int>();
        foreach (SetItemSubData piece in pieces) Count(piece.mainSetGroupId);
        HashSet<int> complete = [.. counts.Keys.Where(IsComplete)];
        foreach (SetItemSubData piece in pieces)
            if (!complete.Contains(piece.mainSetGroupId)) Count(piece.subSetGroupId);
        return counts.Keys.Where(IsComplete).Select(Tier).OfType<GearSetTier>();

        void Count(int set)
        {
            if (set > 0) counts[set] = counts.GetValueOrDefault(set) + 1;
        }

        GearSetTier? Tier(int set) => Items.GetGearSetItemData(set)?.Tiers[tier];

        bool IsComplete(int set) => Tier(set) is { HasAbilities: true } wanted && counts[set] >= wanted.Count;
    }

    void Add(GearSetTier tier, eCHAR_TYPE golfer)
    {
        if (tier.IsFirst) FirstTier = tier;
        foreach (long id in tier.AbilityIds)
        {
            if (id <= 0 || Items.GetGearSetAbilityData(id) is not { } ability) continue;
            if (ability.m_eCharType != eCHAR_TYPE.NONE && ability.m_eCharType != golfer) continue;
            abilities.Add(ability);
            List<AbilityData> ofSet = bySet.ListOf(tier.Set);
            if (!ofSet.Contains(ability)) ofSet.Add(ability);
        }
    }
}
