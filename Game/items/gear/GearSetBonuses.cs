namespace Q4;

/// <summary>What the worn pieces of gear sets give together.</summary>
public sealed class GearSetBonuses
{
    readonly List<AbilityData> abilities = [];
    readonly Dictionary<GearSetItemData, List<AbilityData>> bySet = [];

    public IReadOnlyList<AbilityData> Abilities => abilities;

    public IReadOnlyDictionary<GearSetItemData, List<AbilityData>> BySet => bySet;

    /// <summary>The last set whose first bonus is reached.</summary>
    public GearSetTier? FirstTier { get; private set; }

    /// <summary>A bonus that is reached but doesn't count.</summary>
    public GearSetTier? Excluded { get; private set; }

    public static GearSetBonuses Of(eCHAR_TYPE golfer, IReadOnlyList<SetItemSubData> pieces)
    {
        var bonuses = new GearSetBonuses();
        (List<GearSetTier> reachedTiers, bonuses.Excluded) = GearSetRules.GetBonuses(pieces,
            static set => Items.GetGearSetItemData(set)?.Tiers);
        foreach (GearSetTier tier in reachedTiers) bonuses.Add(tier, golfer);
        return bonuses;
    }

    void Add(GearSetTier tier, eCHAR_TYPE golfer)
    {
        if (tier.IsFirst) FirstTier = tier;
        foreach (long id in tier.AbilityIds)
        {
            if (id <= 0 || Items.GetGearSetAbilityData(id) is not { } ability) continue;
            if (ability.m_eCharType != eCHAR_TYPE.NONE && ability.m_eCharType != golfer) continue;
            abilities.Add(ability);
            List<AbilityData> setAbilities = bySet.GetOrAddList(tier.Set);
            if (!setAbilities.Contains(ability)) setAbilities.Add(ability);
        }
    }
}
