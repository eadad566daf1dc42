using System.Globalization;

namespace Plumefrolic;

/// <summary>A distance in a round, with large digits and a small unit.</summary>
public sealed class Q4IngameImageText : Component
{
    public Lettering number;
    [Optional] public Text? unit;

    (float Number, int Decimals, bool InYards)? shownValue;

    /// <param name="fValue">In metres, not negative.</param>
    public void SetFloat(float fValue, int decimalDigit = 1)
    {
        float rounded = FloatRounding(DistanceUnits.GetDistance(fValue), decimalDigit);
        (float, int, bool) newValue = (rounded, decimalDigit, DistanceUnits.UsingYardForDistance);
        if (newValue == shownValue) return;
        shownValue = newValue;
        number.Content = decimalDigit == 1 ? NumberTextCache.GetText(rounded)
            : rounded.ToString("F" + decimalDigit, CultureInfo.InvariantCulture);
        if (unit is not null) unit.Content = DistanceUnits.GetDistanceUnitString();
    }

    public void SetColor(Color color) => number.Color = color;

    /// <summary>Rounds to a number of decimals, and a tie to the even digit.</summary>
    public static float FloatRounding(float value, int n)
    {
        float scale = MathF.Pow(10f, n);
        return MathF.Round(value * scale, MidpointRounding.ToEven) / scale;
    }
}
