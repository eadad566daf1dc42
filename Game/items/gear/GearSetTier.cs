namespace Q4;

/// <summary>What a set gives from a number of worn pieces on. An ability number of 0 is none.</summary>
/// <param name="IsFirst">The lower of the set's two.</param>
public sealed record GearSetTier(GearSetItemData Set, bool IsFirst, int Count, long[] AbilityIds)
{
    public bool HasAbilities => AbilityIds.Any(id => id > 0);

    /// <summary>From how many pieces on it gives what.</summary>
    public string GetDescStr() => $"{Count}: " + string.Join(' ', AbilityIds.Where(static id => id > 0)
        .Select(Items.GetAbilityData).OfType<AbilityData>().Select(static ability => ability.GetDescStr()));
}
