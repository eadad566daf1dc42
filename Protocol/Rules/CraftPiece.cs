namespace NetMessage;

/// <summary>An owned thing, as recipes judge it.</summary>
/// <param name="Kind">GEAR or COSTUME; nothing else is judged.</param>
/// <param name="Part">The server's kind of gear, or the part of the body.</param>
public sealed record CraftPiece(eITEM_TYPE Kind, int ItemId, int Rank, int Part)
{
    public eCHAR_TYPE Golfer { get; init; } = eCHAR_TYPE.NONE;

    /// <summary>Of gear, in tenths of a point.</summary>
    public IReadOnlyList<short> Stats { get; init; } = [];

    /// <summary>All stats together, with the card in the gear.</summary>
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
            (condition - eWORKSHOP_CONDITION.GEAR_POWER_OVER) % 2 == 0 ? Measure(condition) >= value : Measure(condition) <= value,
        _ => false,
    };

    /// <summary>Each figure is asked for by two conditions: at least so much, and at most.</summary>
    int Measure(eWORKSHOP_CONDITION condition) => ((condition - eWORKSHOP_CONDITION.GEAR_POWER_OVER) / 2) switch
    {
        5 => Overall,
        6 => Enchant,
        7 => Fitting,
        var stat => Stats.ElementAtOrDefault(stat),
    };
}
