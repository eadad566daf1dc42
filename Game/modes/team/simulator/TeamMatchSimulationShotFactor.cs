using System.Globalization;
using static Plumefrolic.eTEAMMATCH_SHOT_FACTOR_TYPE;

namespace Q4;

/// <summary>What one circumstance of a reckoned shot adds to a chance, or the metres that a shot ends from the cup.</summary>
public sealed class TeamMatchSimulationShotFactor
{
    [ExcelKey("CATEGORY")] public eTEAMMATCH_SHOT_FACTOR_CATEGORY Category;
    [ExcelKey("TYPE")] public eTEAMMATCH_SHOT_FACTOR_TYPE Type;

    /// <summary>A name in capitals, or the highest number that the row is for.</summary>
    [ExcelKey("VALUE")] public string Value = "";

    [ExcelKey("FACTOR")] public float Factor;

    public bool IsCondition(string checkValue) => Type switch
    {
        CON_BALANCE or REMAIN_DISTANCE or PUTT_STAT => Number(checkValue) <= Number(Value),
        SORT_RATE or MAX => false,
        _ => checkValue.ToUpperInvariant() == Value,
    };

    /// <summary>No number is neither above nor below another.</summary>
    static float Number(string text) =>
        float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out float number) ? number : float.NaN;

    /// <summary>Rows for the least and the most stand for everything between them, drawn anew each time.</summary>
    public float GetFactor()
    {
        string? other = Value switch { "MIN" => "MAX", "MAX" => "MIN", _ => null };
        if (other is null || TeamMatches.GetShotFactor(Category, Type, other) is not { } partner) return Factor;
        return RandomSource.Shared.Range(Math.Min(Factor, partner.Factor), Math.Max(Factor, partner.Factor));
    }
}
