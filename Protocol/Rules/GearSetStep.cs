namespace NetMessage;

/// <summary>What a set of gear gives from a number of worn pieces on. An ability number of 0 is none.</summary>
/// <param name="SetRank">The rank of special gear that counts as a piece of the set.</param>
public record GearSetStep(eITEM_RANK SetRank, int Count, long[] AbilityIds)
{
    public bool HasAbilities => AbilityIds.Any(static id => id > 0);
}
