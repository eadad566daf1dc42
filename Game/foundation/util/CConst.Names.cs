/*
 * Holds the names under which rendering and model code finds its assets, the scale factors from
 * the reference screen to the real one, and a pattern that finds emoji in text. Several lists are
 * parallel: one index picks the matching entry in each, so entries must be added or moved in all
 * of them together. In the emoji pattern the alternatives for flags and keycaps come before the
 * general character, because the first match wins and a flag would otherwise be split into its two
 * halves.
 */
using System.Collections.Immutable;
using System.Text.RegularExpressions;

namespace pv;

/// <summary>Screen sizes and the names of models, textures, fonts and shader switches.</summary>
public static partial class CConst
{
    public const int ORI_SCREEN_WIDTH = 1024;
    public const int ORI_SCREEN_HEIGHT = 768;
    /// <summary>
    /// The cast keeps the fraction: a width of 1280 gives 1.25. The value is computed once, so
    /// later changes of the window size don't reach it.
    /// </summary>
    public static readonly float GUI_SCALE = (float)Screen.Width / ORI_SCREEN_WIDTH;
    /// <summary>
    /// Kept apart from the horizontal factor because the two differ unless the screen is 4:3: 1920
    /// x 1080 gives 1.875 across and 1.40625 down.
    /// </summary>
    public static readonly float GUI_VSCALE = (float)Screen.Height / ORI_SCREEN_HEIGHT;

    public const string RT_FULL = "fullScreenTexture";
    public const string RT_PET = "petRenderTexture";
    public const string RT_MENU_BLUE = "menuBlurRenderTexture";
    /// <summary>
    /// Must stay above OBJECT_RENDER_QUEUE_VALUE for glass to be drawn after other objects, since
    /// render queues run from low to high.
    /// </summary>
    public const int OBJECT_GLASS_RENDER_QUEUE_VALUE = 2460;
    public const int OBJECT_RENDER_QUEUE_VALUE = 2450;
    public const string FONT_BUNDLE_NAME = "bundle_default_font_bundle";
    public static readonly ImmutableArray<string> SHADOW_OFF_KEYWORD = ["SHADOWS_OFF"];
    public static readonly ImmutableArray<string> SHADOW_ON_KEYWORD = ["SHADOWS_ON"];

    public static readonly ImmutableArray<string> FASHIONTYPEMODELNAME = ["BODY", "HAIR", "GLASS", "BACK"];
    /// <summary>
    /// Same order as FASHIONTYPEMODELNAME, but index 1 differs: the model is HAIR, the texture CAP.
    /// </summary>
    public static readonly ImmutableArray<string> FASHIONTTYPETEXTURENAME = ["BODY", "CAP", "GLASS", "BACK"];

    /// <summary>Indexed by <see cref="eCLUB_GROUP"/>, like the next list.</summary>
    public static readonly ImmutableArray<string> CLUBGROUPMODELNAME = ["PD", "PD", "PI", "PK", "PP"];
    /// <summary>
    /// Tells Driver and Wood apart, which the model names can't, as both use PD.
    /// </summary>
    public static readonly ImmutableArray<string> CLUBGROUPSTRING = ["Driver", "Wood", "Iron", "Wedge", "Putter"];

    /// <summary>The child of a club model that carries the club's effects.</summary>
    public const string CLUBHEADOBJECTNAME = "CLUB_EFFC_DUMMY";

    /// <summary>Matches one emoji at a time: a flag, a keycap, or a character with its skin tone and everything joined to it.</summary>
    [GeneratedRegex(
        @"(?:\uD83C[\uDDE6-\uDDFF]){2}" +
        @"|[0-9#*]\uFE0F?\u20E3" +
        @"|\uD83C\uDFF4(?:\uDB40[\uDC20-\uDC7F])+" +
        $"|{EmojiCharacterPattern}(?:\\u200D{EmojiCharacterPattern})*")]
    public static partial Regex EMOJI_PATTERN { get; }

    const string EmojiCharacterPattern =
        @"(?:\uD83C[\uDC00-\uDFFF]|\uD83D[\uDC00-\uDFFF]|\uD83E[\uDD00-\uDFFF]" +
        @"|[\u203C\u2049\u2139\u2194-\u2199\u21A9\u21AA\u231A\u231B\u2328\u23CF\u23E9-\u23F3\u23F8-\u23FA\u24C2" +
        @"\u25AA\u25AB\u25B6\u25C0\u25FB-\u25FE\u2600-\u2604\u260E\u2611\u2614\u2615\u2618\u261D\u2620\u2622\u2623\u2626" +
        @"\u262A\u262E\u262F\u2638-\u263A\u2640\u2642\u2648-\u2653\u265F\u2660\u2663\u2665\u2666\u2668\u267B\u267E\u267F" +
        @"\u2692-\u2697\u2699\u269B\u269C\u26A0\u26A1\u26A7\u26AA\u26AB\u26B0\u26B1\u26BD\u26BE\u26C4\u26C5\u26C8" +
        @"\u26CE\u26CF\u26D1\u26D3\u26D4\u26E9\u26EA\u26F0-\u26F5\u26F7-\u26FA\u26FD\u2702\u2705\u2708-\u270D\u270F\u2712" +
        @"\u2714\u2716\u271D\u2721\u2728\u2733\u2734\u2744\u2747\u274C\u274E\u2753-\u2755\u2757\u2763\u2764\u2795-\u2797" +
        @"\u27A1\u27B0\u27BF\u2934\u2935\u2B05-\u2B07\u2B1B\u2B1C\u2B50\u2B55\u3030\u303D\u3297\u3299]" +
        @"|[\u00A9\u00AE\u2122]\uFE0F)\uFE0F?(?:\uD83C[\uDFFB-\uDFFF])?";
}
