namespace NetMessage;

/// <summary>The bonus of a gear set for a number of worn pieces. An ability ID of 0 means none.</summary>
/// <param name="SetRank">The rank of special gear that counts as a piece of the set.</param>
public record GearSetStep(eITEM_RANK SetRank, int Count, long[] AbilityIds)
{
    public bool HasAbilities => AbilityIds.Any(static id => id > 0);
}
