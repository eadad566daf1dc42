using System.Text;
using System.Text.RegularExpressions;

namespace Plumefrolic;

/// <content>Texts from records, the names that players choose, and filters for their input.</content>
public static partial class CUtil
{
    /// <summary>The text in a fixed-size buffer, up to the first zero.</summary>
    public static string MakeString(ReadOnlySpan<char> buffer) =>
        buffer.IndexOf('\0') is >= 0 and var end ? new string(buffer[..end]) : new string(buffer);

    public static string ConvertToString(sbyte[] buffer) => MakeString(Encoding.UTF8.GetString((byte[])(Array)buffer));

    public static void CharArrayClearZero(char[] buffer) => Array.Clear(buffer);

    public static bool IsBit(int index, sbyte[] bits) => (bits[index / 8] & 1 << index % 8) != 0;

    public static void SetBit(int index, sbyte[] bits) => bits[index / 8] |= (sbyte)(1 << index % 8);

    /// <summary>Checks the name of a player or clan, and reports only the first problem.</summary>
    /// <param name="bannedWordsFilter">Gives the same name with banned words masked.</param>
    public static bool NameValidateChecker(string name, int lengthMin, int lengthMax, out bool isValidLength, out bool isValidPattern,
        out bool isBannedWord, Func<string>? bannedWordsFilter)
    {
        isValidLength = name.Length >= lengthMin && name.Length <= lengthMax;
        isValidPattern = !isValidLength || NameRule.IsPlain(name);
        isBannedWord = isValidLength && isValidPattern && bannedWordsFilter is not null && bannedWordsFilter() != name;
        return isValidLength && isValidPattern && !isBannedWord;
    }

    /// <param name="surrogate">Also removes remaining surrogate characters.</param>
    public static string FilterEmoji(string text, bool surrogate)
    {
        string filtered = CConst.EMOJI_PATTERN.Replace(text, "");
        return surrogate ? RemoveSurrogate(filtered) : filtered;
    }

    public static string RemoveSurrogate(string text) => SurrogatePattern().Replace(text, "");

    [GeneratedRegex(@"[\uD800-\uDB7F\uDC00-\uDFFF]")]
    private static partial Regex SurrogatePattern();

    /// <summary>Removes the remains of keycap emoji: the frame, the circled M and the variation selector.</summary>
    public static string FilteriOSKeycapLetter(string text) => KeycapPattern().Replace(text, "");

    [GeneratedRegex(@"[\u20E3\u24C2\uFE0F]")]
    private static partial Regex KeycapPattern();

    /// <summary>Whether a text is one of the placeholders that table texts use for line breaks, values and the player's name.</summary>
    public static bool IsMacro(string text) => text is pvString.LineFeedMacro or pvString.PlayerNameMacro
        or ['#', '#', '#', >= '0' and <= '7'];

    /// <summary>A hash that is the same on every machine and in every run.</summary>
    public static int GetStringHashCode(string text)
    {
        uint evenHash = 5381, oddHash = 5381;
        for (int i = 0; i < text.Length && text[i] != '\0'; i += 2)
        {
            evenHash = evenHash * 33 ^ text[i];
            if (i + 1 == text.Length || text[i + 1] == '\0') break;
            oddHash = oddHash * 33 ^ text[i + 1];
        }
        return (int)(evenHash + oddHash * 1566083941);
    }

    /// <summary>The course part of a scene's or bundle's name, such as "c05".</summary>
    public static string GetCourseMatchName(string name) =>
        CourseNamePattern().Match(name.ToLowerInvariant()) is { Success: true } match ? match.Value[..3] : "";

    [GeneratedRegex("c[0-9][0-9](h[0-9][0-9]|_bundle)")]
    private static partial Regex CourseNamePattern();

    [return: TextKey]
    static string GetTerrainTextKey(TERRAINGROUP group) => group switch
    {
        TERRAINGROUP.TG_FAIRWAY => "500005",
        TERRAINGROUP.TG_EDGE => "500007",
        TERRAINGROUP.TG_GREEN => "500006",
        TERRAINGROUP.TG_SEMIROUGH => "TUTORIAL_TIP_MODE_POPUP_41",
        TERRAINGROUP.TG_HEAVYROUGH => "TUTORIAL_TIP_MODE_POPUP_39",
        TERRAINGROUP.TG_BUNKER => "TUTORIAL_TIP_MODE_POPUP_46",
        TERRAINGROUP.TG_WATERHAZARD => "TUTORIAL_TIP_MODE_POPUP_60",
        _ => "",
    };

    public static string GetTerrainGroupText(TERRAINGROUP group) => CTextData.GetText(GetTerrainTextKey(group));

    /// <summary>An ordinal number for a place or a stroke: 1st, 2nd, 3rd.</summary>
    public static string GetOrdinalNumber(int number) => number is >= 1 and <= 10 ? CTextData.GetText($"ORDER_{number}") : $"{number}";

    /// <summary>Drops needless zeros from the decimals of a statistic: "12.50%" is "12.5%", "3.00m" is "3m".</summary>
    public static string ConvertProfileValueStyle(string value) => NeedlessZerosPattern().Replace(value, "");

    /// <summary>Trailing zeros of the decimals, with the point if nothing else follows it, and the minus sign if the number is 0.</summary>
    [GeneratedRegex(@"(?<=\d)\.0+(?!\d)|(?<=\.\d*[1-9])0+(?!\d)|^-(?=0\.0+$)")]
    private static partial Regex NeedlessZerosPattern();
}
