using System.Collections.Immutable;

namespace NetMessage;

/// <summary>The list of golfers. Content/characters/README.md describes how to add one.</summary>
public static class GolferRoster
{
    public const int Count = (int)eCHAR_TYPE.TYPE_COUNT;

    public static readonly ImmutableArray<eCHAR_TYPE> All = [.. Enum.GetValues<eCHAR_TYPE>().Where(IsGolfer)];

    /// <summary>The golfers that every team has from the start. Others join later in different ways.</summary>
    public static readonly ImmutableArray<eCHAR_TYPE> StartingGolfers = [eCHAR_TYPE.D01, eCHAR_TYPE.D02, eCHAR_TYPE.D03, eCHAR_TYPE.D04];

    /// <summary>False for special values such as ALL and NONE.</summary>
    public static bool IsGolfer(this eCHAR_TYPE type) => type < eCHAR_TYPE.TYPE_COUNT;

    /// <summary>The caddie that belongs to a golfer from the start.</summary>
    public static eCADDIE_TYPE GetStartingCaddie(eCHAR_TYPE golfer) => golfer switch
    {
        eCHAR_TYPE.D02 => eCADDIE_TYPE.P05,
        eCHAR_TYPE.D03 => eCADDIE_TYPE.P06,
        eCHAR_TYPE.D04 => eCADDIE_TYPE.P07,
        _ => eCADDIE_TYPE.P01,
    };
}
