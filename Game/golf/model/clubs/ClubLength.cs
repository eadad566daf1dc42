using System.Collections.Immutable;
using static pv.CConst;

namespace Plumefrolic;

/// <summary>The length of each golfer's clubs, which the golfers' swing animations are made for.</summary>
public static class ClubLength
{
    static readonly ImmutableArray<float>[] Offsets =
    [
        CLUB_LENGTH_OFFSET_D01, CLUB_LENGTH_OFFSET_D02, CLUB_LENGTH_OFFSET_D03, CLUB_LENGTH_OFFSET_D04, CLUB_LENGTH_OFFSET_D05,
        CLUB_LENGTH_OFFSET_D06,
    ];

    /// <summary>
    /// The extra distance in metres between hands and club head, compared to the original model; 0 for a golfer without own lengths.
    /// </summary>
    public static float GetOffset(eCHAR_TYPE golfer, eCLUB_GROUP group) =>
        (int)golfer < Offsets.Length ? Offsets[(int)golfer][Math.Max((int)group - 1, 0)] : 0f;
}
