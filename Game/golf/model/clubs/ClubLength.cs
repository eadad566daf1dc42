using System.Collections.Immutable;
using static pv.CConst;

namespace Plumefrolic;

/// <summary>Clubs are as long as their golfer likes them. The swings of the golfers are made for these lengths.</summary>
public static class ClubLength
{
    static readonly ImmutableArray<float>[] Offsets =
    [
        CLUB_LENGTH_OFFSET_D01, CLUB_LENGTH_OFFSET_D02, CLUB_LENGTH_OFFSET_D03, CLUB_LENGTH_OFFSET_D04, CLUB_LENGTH_OFFSET_D05,
        CLUB_LENGTH_OFFSET_D06,
    ];

    /// <summary>
    /// Metres by which a club's head is farther from the hands than in the set; 0 for a golfer without lengths of its own.
    /// </summary>
    public static float OffsetOf(eCHAR_TYPE golfer, eCLUB_GROUP group) =>
        (int)golfer < Offsets.Length ? Offsets[(int)golfer][Math.Max((int)group - 1, 0)] : 0f;
}
