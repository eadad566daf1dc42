namespace Q4;

/// <summary>One of a set's two bonuses.</summary>
/// <param name="IsFirst">Whether it is the lower one.</param>
public sealed record GearSetTier(GearSetItemData Set, bool IsFirst, int Count, long[] AbilityIds) : GearSetStep(Set.rank, Count, AbilityIds)
{
    /// <summary>The required number of pieces, followed by the bonuses.</summary>
    public string GetDescStr() => $"{Count}: " + string.Join(' ', AbilityIds.Where(static id => id > 0)
        .Select(Items.GetAbilityData).OfType<AbilityData>().Select(static ability => ability.GetDescStr()));
}
