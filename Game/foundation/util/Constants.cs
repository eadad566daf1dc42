/*
 * Holds fixed limits, font names and scales, and converts rank names to numbers and fashion set
 * ids to character types. The rank lookup ignores case and gives 1 for a word it doesn't list.
 */
namespace pv;

/// <summary>Limits and font names of the screens.</summary>
public static class Constants
{
    /// <summary>
    /// The compiler copies constants into the code that uses them, so other assemblies must be
    /// rebuilt after a change.
    /// </summary>
    public const byte MAX_ROUND_COUNT = 4;

    /// <summary>Holes of a whole course; <see cref="CConst.MAX_HOLE_COUNT"/> is what is played in one round.</summary>
    public const byte MAX_HOLE_COUNT = 18;
    public const byte MAX_ITEMSIZEKIND = 8;
    public const byte MAX_ITEMEFFECTCOUNT = 4;
    public const byte MAX_ITEMPACKAGE = 10;
    public const byte MAX_PLUSITEM = 3;
    public const byte MAX_BASEBODY_HAIRTYPE = 3;
    public const byte MAX_BASEBODY_HAIRCOLOR = 4;
    public const byte MAX_BASEBODY_FACETYPE = 4;
    public const byte MAX_BASEBODY_SKINCOLOR = 4;
    /// <summary>
    /// Lies below the ranks that GetStrToItemRank can return, which are 1 to 6.
    /// </summary>
    public const byte ENCHANT_ITEM_SELL_RANK = 0;
    public const float Font28Scale = 1.5f;
    public const float DEFAULT_QUEST_REWARD_DELAY = 1f;

    public const string FONT_SMALL = "font20_kor";
    public const string FONT_MIDDLE = "font30_kor";
    public const string FONT_BIG = "font55_kor";
    public const string FONT_ITEM_GRADE = "font28ItemGrade";
    public const string FONT_SMALL_OUTLINE = "font20OutLine";
    public const string FONT_INGAME = "font34InGame";
    public const string FONT_INGAME_MIDDLE = "font40InGame";
    public const string FONT_MAINMENU_SMALL = "font20_Main";
    public const string FONT_MAINMENU_MIDDLE = "font30_Main";
    public const string FONT_MAINMENU_BIG = "font55_Main";

    /// <summary>
    /// A property is read at run time, so it can't serve where the language needs a constant, such
    /// as a default argument.
    /// </summary>
    public static float NewBGScale => 1.2820513f;

    public static int FirstFashionSet => 0;

    /// <summary>Reads the rank names in stored data, which have their own spelling.</summary>
    public static int GetStrToItemRank(string word) => word.ToLowerInvariant() switch
    {
        "advanced" => 2,
        "rare" => 3,
        "unique" => 4,
        "legend" => 5,
        "uitimate" => 6,
        _ => 1,
    };

    /// <summary>
    /// Integer division drops the last three digits: 12034 gives 12, and ids below 1000, such as
    /// FirstFashionSet, give 0.
    /// </summary>
    public static int GetCharTypeByFashionSetID(int id) => id / 1000;
}
