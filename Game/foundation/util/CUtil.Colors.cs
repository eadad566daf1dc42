/*
 * Picks colours for the interface and the putting grid, either from a table by level, grade or
 * rank, or by thresholds, or by blending along a height. Table lookups check their range first and
 * return a neutral colour for anything outside it. The two height methods work on the difference
 * from a reference height, but apply their scale in opposite ways.
 */
using System.Collections.Immutable;

namespace Plumefrolic;

/// <content>The colours of ranks, grades, stats and slopes.</content>
public static partial class CUtil
{
    /// <summary>
    /// Level 2, the middle one, is white; levels below it are warm, those above it blue.
    /// </summary>
    static readonly ImmutableArray<Color> PowerGapColors =
    [
        new(1f, 0.35f, 0.03f), new(0.95f, 0.53f, 0f), Color.White, new(0f, 0.76f, 0.86f), new(0f, 0.67f, 1f),
    ];

    static readonly ImmutableArray<Color> GradeColors =
    [
        Color.FromBytes(80, 134, 163), Color.FromBytes(26, 163, 8), Color.FromBytes(4, 138, 232), Color.FromBytes(176, 82, 230),
        Color.FromBytes(227, 92, 51), Color.FromBytes(230, 142, 42),
    ];

    static readonly ImmutableArray<Color> GearRankColors =
    [
        Color.FromBytes(185, 211, 217), Color.FromBytes(149, 255, 25), Color.FromBytes(86, 231, 255), Color.FromBytes(223, 113, 255),
        Color.FromBytes(255, 231, 28), Color.FromBytes(255, 102, 67),
    ];

    /// <summary>
    /// Paired with POINTCOLORRGB by index: each colour is reached exactly at its step. The steps
    /// must rise, and both lists need the same length.
    /// </summary>
    static readonly ImmutableArray<float> HEIGHTSTEP = [-0.225f, -0.075f, 0.075f, 0.225f];
    static readonly ImmutableArray<Color> POINTCOLORRGB = [new(0f, 0.78f, 0.78f), new(0f, 1f, 0f), new(0.7f, 0.7f, 0f), new(0.7f, 0f, 0f)];

    /// <summary>Components from 0 to 255.</summary>
    public static Color GetColor(float red, float green, float blue) => new(red / 255f, green / 255f, blue / 255f);

    public static Color GetPowerGapColor(int level) => level >= 0 && level < PowerGapColors.Length ? PowerGapColors[level] : Color.White;

    /// <summary>
    /// Grades count from 1 and the table from 0, so grade 1 reads entry 0.
    /// </summary>
    public static Color GetGradeColor(byte grade) => grade is >= 1 and <= 6 ? GradeColors[grade - 1] : Color.Black;

    /// <summary>
    /// An unknown rank gives Color.Clear, where an unknown grade gives black.
    /// </summary>
    public static Color GetGearRankColor(byte rank) => rank is >= 1 and <= 6 ? GearRankColors[rank - 1] : Color.Clear;

    /// <summary>A rank's name, marked with its colour.</summary>
    public static string GetGradeColorText(byte rank) =>
        $"<color=#{UIUtil.ToColorString(GetGearRankColor(rank))}>{CTextData.GetText($"RANK_{rank}")}</color>";

    /// <summary>
    /// The first matching arm wins, so thresholds must run from high to low: 200 is red, 199
    /// yellow, 160 green and 159 white.
    /// </summary>
    public static Color GetGearStatColor(int stat) => stat switch
    {
        > 199 => Color.FromBytes(221, 0, 0),
        > 179 => Color.FromBytes(255, 221, 0),
        > 159 => Color.FromBytes(0, 204, 0),
        _ => Color.White,
    };

    /// <summary>
    /// Shares its thresholds with GetGearOverallEndColor; change both together, or a stat near a
    /// limit gets colours of two different levels.
    /// </summary>
    public static Color GetGearOverallEffectColor(int stat) => stat switch
    {
        > 1999 => Color.FromBytes(171, 34, 34),
        > 1899 => Color.FromBytes(164, 82, 27),
        > 1799 => Color.FromBytes(96, 11, 170),
        > 1699 => Color.FromBytes(0, 88, 138),
        > 1599 => Color.FromBytes(48, 85, 18),
        _ => Color.FromBytes(62, 80, 87),
    };

    public static Color GetGearOverallEndColor(int stat) => stat switch
    {
        > 1999 => Color.FromBytes(255, 133, 105),
        > 1899 => Color.FromBytes(255, 242, 96),
        > 1799 => Color.FromBytes(182, 103, 255),
        > 1699 => Color.FromBytes(48, 214, 255),
        > 1599 => Color.FromBytes(139, 255, 120),
        _ => Color.FromBytes(188, 231, 238),
    };

    /// <summary>The colour of a point of the putting grid: from blue-green below the reference height over green to red above.</summary>
    public static Color GetGreenPointHeightColor(float height, float reference, float scale)
    {
        float relativeHeight = height - reference;
        // Handles everything below the lowest step, so in the loop the height is never under the
        // lower bound and the blend factor can't be negative.
        if (relativeHeight < HEIGHTSTEP[0] * scale) return POINTCOLORRGB[0];
        for (int i = 1; i < HEIGHTSTEP.Length; i++)
        {
            (float low, float high) = (HEIGHTSTEP[i - 1] * scale, HEIGHTSTEP[i] * scale);
            // With scale 1 and a relative height of 0, the second pass matches: (0 + 0.075) / 0.15
            // = 0.5, halfway between green and yellow, or (0.35, 0.85, 0). At scale 0 all steps
            // are 0 and no pass matches, so nothing is divided by zero.
            if (relativeHeight < high) return Color.Lerp(POINTCOLORRGB[i - 1], POINTCOLORRGB[i], (relativeHeight - low) / (high - low));
        }
        // Reached from 0.225 x scale upwards.
        return POINTCOLORRGB[^1];
    }

    /// <summary>Red above the reference height, blue below, green in between.</summary>
    public static Color GetHeightColor(float height, float reference, float scale, float alpha)
    {
        // A larger scale makes the colour react to smaller differences here, while in
        // GetGreenPointHeightColor it widens the steps.
        float relativeHeight = (height - reference) * scale;
        // At 0.5 this gives equal red and green, (0.5, 0.5, 0); at 0 it is pure green.
        return new Color(MathF.Max(relativeHeight, 0f), 1f - relativeHeight, MathF.Max(-relativeHeight, 0f), alpha);
    }
}
