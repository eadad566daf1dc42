using System.Collections.Immutable;

namespace pv;

/// <summary>Constants for the gauge, shots and the texts about them.</summary>
public static partial class CConst
{
    public const float GAUGEZONE_NORMALZONE_MAXSSPIN = 700f;
    public const float GAUGEZONE_MISSZONE_MAXSSPIN = 3120f;
    public const float GAUGE_IMPACT_FADEOUTTIME = 2f;
    public const float SHOT_FLYING_SPEED = 1.5f;
    public const float SHOT_PUTT_SPEED = 1f;
    public const float SHOT_FBLIE_EFFECT = 0.5f;
    public const float SHOT_LRLIE_EFFECT = 0.5f;
    public const int SHOT_BEZIERPOINT_COUNT = 10;
    public static readonly ImmutableArray<float> NORMALPROBABILITYPERCENT = [60, 70, 80, 80, 80, 80, 80, 80, 80, 80, 80];
    public static readonly ImmutableArray<float> NORMALRANGEPERCENT = [60, 70, 80, 80, 80, 80, 80, 80, 80, 80, 80];

    public const float VERY_SHORT_PUTT_DIST = 1f;
    public const float LONG_PUTT_DIST = 7.5f;
    public const float NICE_APPROACH_DIST = 5f;
    public const float AMAGING_SHOT_DIST = 3f;
    public const float INCREDIBLE_SHOT_DIST = 1f;

    /// <summary>Text keys, indexed by <see cref="eSHOT_COMPENSATION"/>.</summary>
    [TextKey]
    public static readonly ImmutableArray<string> GPSHOTRESULTTEXT =
    [
        "500001", "500002", "500005", "500006", "500007", "500008", "500008_3", "500008_5", "500008_7", "500008_10", "500008_100",
        "500009", "500010", "500011", "500012", "500013", "500014", "500015", "500015_3", "500015_5", "500015_7", "500015_10",
        "500015_100", "500003", "500004", "500016", "LONG_POWER_ETC", "FIELDSKILL_GET", "FIELDSKILL_USE", "BIRDPOINT_ABILITY",
    ];

    [TextKey] public static readonly ImmutableArray<string> QUESTHOLESCORETEXT = ["500009", "500010", "500011", "500012", "500013"];
    [TextKey] public static readonly ImmutableArray<string> QUESTIMPACTSHOTTEXT = ["", "500002", "500001"];
}
