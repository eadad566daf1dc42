namespace NetMessage;

/// <summary>An owned item, as far as it matters for recipes.</summary>
/// <param name="Kind">GEAR or COSTUME; other kinds have no requirements.</param>
/// <param name="Part">The server's gear type, or the costume part.</param>
public sealed record CraftPiece(eITEM_TYPE Kind, int ItemId, int Rank, int Part)
{
    public eCHAR_TYPE Golfer { get; init; } = eCHAR_TYPE.NONE;

    /// <summary>The stats of gear, in tenths of a point.</summary>
    public IReadOnlyList<short> Stats { get; init; } = [];

    /// <summary>The sum of all stats, including the card in the gear.</summary>
    public int Overall { get; init; }

    public int Enchant { get; init; }

    public int Fitting { get; init; }

    public bool Meets(eWORKSHOP_CONDITION condition, int value) => condition switch
    {
        eWORKSHOP_CONDITION.GEAR_ID or eWORKSHOP_CONDITION.COSTUME_ID => ItemId == value,
        eWORKSHOP_CONDITION.GEAR_GRADE or eWORKSHOP_CONDITION.COSTUME_GRADE => Rank == value,
        eWORKSHOP_CONDITION.GEAR_TYPE or eWORKSHOP_CONDITION.COSTUME_TYPE => Part == value,
        eWORKSHOP_CONDITION.COSTUME_CHARACTER_TYPE => (int)Golfer == value,
        >= eWORKSHOP_CONDITION.GEAR_POWER_OVER and <= eWORKSHOP_CONDITION.GEAR_FITTING_UNDER =>
            (condition - eWORKSHOP_CONDITION.GEAR_POWER_OVER) % 2 == 0 ? GetCheckedValue(condition) >= value
            : GetCheckedValue(condition) <= value,
        _ => false,
    };

    /// <summary>Returns the value that a condition checks. There are two conditions for each value: a minimum and a maximum.</summary>
    int GetCheckedValue(eWORKSHOP_CONDITION condition) => ((condition - eWORKSHOP_CONDITION.GEAR_POWER_OVER) / 2) switch
    {
        5 => Overall,
        6 => Enchant,
        7 => Fitting,
        var stat => Stats.ElementAtOrDefault(stat),
    };
}
