using System.Collections.Immutable;

namespace NetMessage;

/// <summary>Who the golfers are. What a new one needs stands in Content/characters/README.md.</summary>
public static class GolferRoster
{
    public const int Count = (int)eCHAR_TYPE.TYPE_COUNT;

    public static readonly ImmutableArray<eCHAR_TYPE> All = [.. Enum.GetValues<eCHAR_TYPE>().Where(IsGolfer)];

    /// <summary>With them every team begins. Others join later, each by its own way.</summary>
    public static readonly ImmutableArray<eCHAR_TYPE> First = [eCHAR_TYPE.D01, eCHAR_TYPE.D02, eCHAR_TYPE.D03, eCHAR_TYPE.D04];

    /// <summary>Not everybody, and not nobody.</summary>
    public static bool IsGolfer(this eCHAR_TYPE type) => type < eCHAR_TYPE.TYPE_COUNT;

    /// <summary>The caddie who has walked with a golfer since the beginning.</summary>
    public static eCADDIE_TYPE FriendOf(eCHAR_TYPE golfer) => golfer switch
    {
        eCHAR_TYPE.D02 => eCADDIE_TYPE.P05,
        eCHAR_TYPE.D03 => eCADDIE_TYPE.P06,
        eCHAR_TYPE.D04 => eCADDIE_TYPE.P07,
        _ => eCADDIE_TYPE.P01,
    };
}
