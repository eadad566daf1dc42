/*
 * Gathers the game's version, its limits, common time spans and rank colours, with two small
 * conversions beside them. The version is kept as one packed number, from which FormatVersion
 * derives the readable text, so only the number needs changing. The lists are immutable and can be
 * shared freely, but their order carries meaning because callers pick entries by index.
 */
using System.Collections.Immutable;

namespace pv;

/// <summary>
/// The numbers and names that hold for the whole game. They are fixed when the class is first used, so the window must be open by then.
/// </summary>
public static partial class CConst
{
    /// <summary>Major x 100000 + minor x 1000 + patch.</summary>
    public const uint CL_VERSION = 105005;
    public const uint CL_VERSION_BUILD = 1;

    /// <summary>
    /// Gives "1.5.5" for 105005.
    /// </summary>
    public static readonly string CL_STR_VERSION_ = FormatVersion(CL_VERSION);

    public static string CL_STR_VERSION => "";

    public static int MAX_PLAYER_LEVEL => 60;

    public const int MATCH_RANKING_UPDATE_MINUTE = 30;
    public static readonly TimeSpan HOUR_SPAN = TimeSpan.FromHours(1);
    public static readonly TimeSpan MINUTE_SPAN = TimeSpan.FromMinutes(1);
    public static readonly TimeSpan SECOND_SPAN = TimeSpan.FromSeconds(1);

    public const int MAX_HOLE_COUNT = 9;
    public const int MAX_HOLECUP_COUNT = 6;
    public const int MAX_TEE_COUNT = 5;
    public const int MAX_WAYPOINT_COUNT = 3;
    public const int MAX_EXTRAHOLEPOS_COUNT = 4;
    public const int MAX_SCORE = 99;
    /// <summary>
    /// Nine entries, so valid indexes run from 0 to 8 and anything else throws. The values only
    /// rise, with the last far above the rest.
    /// </summary>
    public static readonly ImmutableArray<int> HOLETIMEPERPAR = [15, 25, 30, 35, 40, 45, 60, 90, 10000];
    public const int MAX_CREATE_CHAR_SKINCOLOR = 4;
    public const int MAX_CREATE_CHAR_HAIRCOLOR = 4;
    public const int MAX_CLUB_EFFECT_LEVEL = 4;
    public const int TEEPIN_DEFAULTTEXTUREINDEX = 1;
    public const uint STORY_BASE_ACT_IDX = 10000;
    public const int STORY_ACT_COUNT = 5;

    /// <summary>All golfers have a smaller number.</summary>
    public const eCHAR_TYPE CURRENT_CHARACTER_BOUNDARY = eCHAR_TYPE.TYPE_COUNT;

    /// <summary>Indexed by <see cref="eITEM_RANK"/>.</summary>
    public static readonly ImmutableArray<Color> ITEM_RANK_COLOR =
    [
        new(1f, 1f, 1f),
        new(0.6f, 0.7f, 0.7f),
        new(0.4f, 0.7f, 0.1f),
        new(0.3f, 0.7f, 0.9f),
        new(0.7f, 0.3f, 0.9f),
        new(0.9f, 0.7f, 0.1f),
        new(0.8f, 0.2f, 0.2f),
    ];

    public const string PLAYED_OPENING = "PLAYED_OPENING";

    /// <summary>
    /// Undoes the packing by division and remainder: 105005 / 100000 is 1, 105005 / 1000 % 100 is
    /// 5, and 105005 % 1000 is 5. Minor must stay below 100 and patch below 1000, or they spill
    /// into the part above. Parts aren't padded with zeros.
    /// </summary>
    internal static string FormatVersion(uint version) => $"{version / 100000}.{version / 1000 % 100}.{version % 1000}";

    /// <summary>
    /// Both kinds of cash share one slot; every other item type lands on gold, so a new currency
    /// with its own slot needs its own case.
    /// </summary>
    public static UI_TopBarItemControl.eTopbarItemType ItemTypeToTopbarItem(eITEM_TYPE itemType) =>
        itemType is eITEM_TYPE.CASH or eITEM_TYPE.PAY_CASH ? UI_TopBarItemControl.eTopbarItemType.TOP_CASH
            : UI_TopBarItemControl.eTopbarItemType.TOP_GOLD;
}
