namespace Q4;

/// <summary>One of a set's two bonuses.</summary>
/// <param name="IsFirst">The lower one.</param>
public sealed record GearSetTier(GearSetItemData Set, bool IsFirst, int Count, long[] AbilityIds) : GearSetStep(Set.rank, Count, AbilityIds)
{
    /// <summary>From how many pieces on it gives what.</summary>
    public string GetDescStr() => $"{Count}: " + string.Join(' ', AbilityIds.Where(static id => id > 0)
        .Select(Items.GetAbilityData).OfType<AbilityData>().Select(static ability => ability.GetDescStr()));
}
