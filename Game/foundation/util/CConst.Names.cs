using System.Collections.Immutable;
using System.Text.RegularExpressions;

namespace pv;

/// <summary>Screen sizes and the names of models, textures, fonts and shader switches.</summary>
public static partial class CConst
{
    public const int ORI_SCREEN_WIDTH = 1024;
    public const int ORI_SCREEN_HEIGHT = 768;
    public static readonly float GUI_SCALE = (float)Screen.Width / ORI_SCREEN_WIDTH;
    public static readonly float GUI_VSCALE = (float)Screen.Height / ORI_SCREEN_HEIGHT;

    public const string RT_FULL = "fullScreenTexture";
    public const string RT_PET = "petRenderTexture";
    public const string RT_MENU_BLUE = "menuBlurRenderTexture";
    public const int OBJECT_GLASS_RENDER_QUEUE_VALUE = 2460;
    public const int OBJECT_RENDER_QUEUE_VALUE = 2450;
    public const string FONT_BUNDLE_NAME = "bundle_default_font_bundle";
    public static readonly ImmutableArray<string> SHADOW_OFF_KEYWORD = ["SHADOWS_OFF"];
    public static readonly ImmutableArray<string> SHADOW_ON_KEYWORD = ["SHADOWS_ON"];

    public static readonly ImmutableArray<string> FASHIONTYPEMODELNAME = ["BODY", "HAIR", "GLASS", "BACK"];
    public static readonly ImmutableArray<string> FASHIONTTYPETEXTURENAME = ["BODY", "CAP", "GLASS", "BACK"];

    /// <summary>By <see cref="eCLUB_GROUP"/>, as the next list.</summary>
    public static readonly ImmutableArray<string> CLUBGROUPMODELNAME = ["PD", "PD", "PI", "PK", "PP"];
    public static readonly ImmutableArray<string> CLUBGROUPSTRING = ["Driver", "Wood", "Iron", "Wedge", "Putter"];

    /// <summary>The child of a club model that carries the club's effects.</summary>
    public const string CLUBHEADOBJECTNAME = "CLUB_EFFC_DUMMY";

    /// <summary>Matches one emoji a time: a flag, a keycap, or a sign with its skin tones and whatever is joined to it.</summary>
    [GeneratedRegex(
        @"(?:\uD83C[\uDDE6-\uDDFF]){2}" +
        @"|[0-9#*]\uFE0F?\u20E3" +
        @"|\uD83C\uDFF4(?:\uDB40[\uDC20-\uDC7F])+" +
        $"|{Sign}(?:\\u200D{Sign})*")]
    public static partial Regex EMOJI_PATTERN { get; }

    const string Sign =
        @"(?:\uD83C[\uDC00-\uDFFF]|\uD83D[\uDC00-\uDFFF]|\uD83E[\uDD00-\uDFFF]" +
        @"|[\u203C\u2049\u2139\u2194-\u21AA\u231A-\u23FA\u24C2\u25AA-\u25FE\u2600-\u27BF\u2934\u2935\u2B05-\u2B55]" +
        @"|[\u3030\u303D\u3297\u3299]" +
        @"|[\u00A9\u00AE\u2122]\uFE0F)\uFE0F?(?:\uD83C[\uDFFB-\uDFFF])?";
}
