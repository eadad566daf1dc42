using System.Globalization;

namespace Plumefrolic;

/// <summary>
/// Decides whether distances, heights and wind speeds are shown in yards or metres. The game itself calculates in metres.
/// </summary>
public sealed class CUnitManager : Singleton<CUnitManager>
{
    const string STR_YARD = "yd";
    const string STR_METER = "m";
    const float YardsInMeter = 1.0936133f;

    public bool UsingYardForDistance { get; private set; }

    /// <summary>Chooses the unit that is usual for a language.</summary>
    public void SetOption(GameOptionManager.eLanguage language) => SetOptionDirty(language is GameOptionManager.eLanguage.eng
        or GameOptionManager.eLanguage.zhcn or GameOptionManager.eLanguage.zhtw or GameOptionManager.eLanguage.jpn
        or GameOptionManager.eLanguage.tha);

    public void SetOptionDirty(bool useYards) => UsingYardForDistance = useYards;

    /// <summary>The number in the player's unit.</summary>
    public float GetDistance(float meters) => UsingYardForDistance ? meters * YardsInMeter : meters;

    /// <summary>A distance with its unit, in whole numbers by default.</summary>
    /// <param name="format">The number format, if decimals matter.</param>
    public string GetDistanceString(float meters, string format = "0") =>
        $"{GetDistance(meters).ToString(format, CultureInfo.InvariantCulture)} {GetDistanceUnitString()}";

    public string GetDistanceUnitString() => UsingYardForDistance ? STR_YARD : STR_METER;

    public string GetHeightUnitString() => GetDistanceUnitString();

    public string GetWindSpeedUnitString() => GetDistanceUnitString();

    public string GetWindSpeedString(float metersPerSecond) =>
        $"{MathF.Round(GetDistance(metersPerSecond)):0} {GetWindSpeedUnitString()}/s";
}
