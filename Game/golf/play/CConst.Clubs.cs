using System.Collections.Immutable;

namespace pv;

/// <summary>Club data. The lists have a value for each <see cref="eCLUB_TYPE"/>.</summary>
public static partial class CConst
{
    public static readonly ImmutableArray<string> CLUBTYPESTRING =
    [
        "Driver", "2 Wood", "3 Wood", "4 Wood", "5 Wood", "Hybrid", "3 Iron", "4 Iron", "5 Iron", "6 Iron", "7 Iron", "8 Iron", "9 Iron",
        "Pitching Wedge", "Approaching Wedge", "Sand Wedge", "Long Putter", "Middle Putter", "Short Putter",
    ];

    public static readonly ImmutableArray<string> CLUBTYPESHORTSTRING =
    [
        "1W", "2W", "3W", "4W", "5W", "HB", "3I", "4I", "5I", "6I", "7I", "8I", "9I", "PW", "AW", "SW", "LP", "MP", "SP",
    ];

    public static readonly ImmutableArray<string> CLUBTYPEUISHORTSTRING = CLUBTYPESHORTSTRING;

    public static readonly ImmutableArray<string> CLUBTYPESPRITENAME =
    [
        "ios_icon_club_D", "ios_icon_club_3W", "ios_icon_club_3W", "ios_icon_club_5W", "ios_icon_club_5W", "ios_icon_club_2I",
        "ios_icon_club_3I", "ios_icon_club_4I", "ios_icon_club_5I", "ios_icon_club_6I", "ios_icon_club_7I", "ios_icon_club_8I",
        "ios_icon_club_9I", "ios_icon_club_we1", "ios_icon_club_we2", "ios_icon_club_we3", "ios_icon_club_P", "ios_icon_club_P",
        "ios_icon_club_P",
    ];

    public static readonly ImmutableArray<float> CLUBANGLEATMINDIST =
        [12, 12.5f, 13, 13.5f, 14, 15, 16, 17.5f, 19, 20.5f, 22, 23.5f, 25, 33, 36, 39, 0, 0, 0];

    public static readonly ImmutableArray<float> CLUBANGLEATMAXDIST =
        [5, 5.5f, 6, 6.5f, 7, 8, 9, 10, 11, 12, 13, 14, 15, 18.5f, 21, 23.5f, 0, 0, 0];

    public static readonly ImmutableArray<float> CLUBATTACKANGLEATMINDIST =
        [3, 3.5f, 4, 4.5f, 5, 5, 5, 4.5f, 4, 3.5f, 3, 2.5f, 2, -3, -5, -7, 0, 0, 0];

    public static readonly ImmutableArray<float> CLUBATTACKANGLEATMAXDIST =
        [3, 3, 3, 3, 3, 2.5f, 2, 1.5f, 1, 0.5f, 0, -0.5f, -1, -3, -5, -7, 0, 0, 0];

    public static readonly ImmutableArray<float> CLUBMINDIST =
        [190, 185.3f, 182, 175.8f, 169.5f, 167.8f, 163.8f, 155.5f, 151.2f, 137.3f, 127.4f, 123.1f, 116.5f, 91.5f, 85.1f, 74.4f, 30, 15, 5];

    public static readonly ImmutableArray<float> CLUBMAXDIST =
    [
        420, 402.4f, 384.8f, 343.8f, 302.7f, 293.8f, 273.2f, 253.4f, 230.9f, 213.8f, 206.9f,
        197.2f, 190.9f, 170.5f, 162.7f, 150.9f, 30.1f, 15.1f, 5.1f,
    ];

    public static readonly ImmutableArray<float> CLUBSPEEDATMINDIST =
        [192.5f, 189, 185.5f, 182, 178.5f, 175, 171.5f, 168, 164.5f, 161, 157.5f, 154, 150.5f, 147, 143.5f, 140, 100, 100, 100];

    public static readonly ImmutableArray<float> CLUBSPEEDATMAXDIST =
        [400, 386, 372, 358, 344, 330, 316, 302, 288, 274, 260, 246, 232, 218, 204, 190, 100, 100, 100];
}
