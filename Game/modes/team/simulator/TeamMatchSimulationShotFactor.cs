using System.Globalization;
using static Plumefrolic.eTEAMMATCH_SHOT_FACTOR_TYPE;

namespace Q4;

/// <summary>A factor of a simulated shot. It changes a chance, or says how many metres from the cup the shot ends.</summary>
public sealed class TeamMatchSimulationShotFactor
{
    [ExcelKey("CATEGORY")] public eTEAMMATCH_SHOT_FACTOR_CATEGORY Category;
    [ExcelKey("TYPE")] public eTEAMMATCH_SHOT_FACTOR_TYPE Type;

    /// <summary>A name in capitals, or the highest number to which the row applies.</summary>
    [ExcelKey("VALUE")] public string Value = "";

    [ExcelKey("FACTOR")] public float Factor;

    public bool IsCondition(string checkValue) => Type switch
    {
        CON_BALANCE or REMAIN_DISTANCE or PUTT_STAT => ParseNumber(checkValue) <= ParseNumber(Value),
        SORT_RATE or MAX => false,
        _ => checkValue.ToUpperInvariant() == Value,
    };

    /// <summary>NaN for other texts, so that every comparison is false.</summary>
    static float ParseNumber(string text) =>
        float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out float number) ? number : float.NaN;

    /// <summary>If there are rows for MIN and MAX, the value is drawn between them each time.</summary>
    public float GetFactor()
    {
        string? otherBound = Value switch { "MIN" => "MAX", "MAX" => "MIN", _ => null };
        if (otherBound is null || TeamMatches.GetShotFactor(Category, Type, otherBound) is not { } otherRow) return Factor;
        return RandomSource.Shared.Range(Math.Min(Factor, otherRow.Factor), Math.Max(Factor, otherRow.Factor));
    }
}
