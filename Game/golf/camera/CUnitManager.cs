using System.Globalization;

namespace Plumefrolic;

/// <summary>Decides whether distances, heights and wind speeds are told in yards or metres. The game itself reckons in metres.</summary>
public sealed class CUnitManager : Singleton<CUnitManager>
{
    const string STR_YARD = "yd";
    const string STR_METER = "m";
    const float YardsInMeter = 1.0936133f;

    public bool UsingYardForDistance { get; private set; }

    /// <summary>The unit that a language's players are used to.</summary>
    public void SetOption(GameOptionManager.eLanguage language) => SetOptionDirty(language is GameOptionManager.eLanguage.eng
        or GameOptionManager.eLanguage.zhcn or GameOptionManager.eLanguage.zhtw or GameOptionManager.eLanguage.jpn
        or GameOptionManager.eLanguage.tha);

    public void SetOptionDirty(bool b_UseYard) => UsingYardForDistance = b_UseYard;

    /// <summary>The number that belongs before the unit.</summary>
    public float GetDistance(float meters) => UsingYardForDistance ? meters * YardsInMeter : meters;

    /// <summary>A distance with its unit, in whole numbers if nothing else is asked for.</summary>
    /// <param name="format">Says how many decimals it has, where they decide.</param>
    public string GetDistanceString(float meters, string format = "0") =>
        $"{GetDistance(meters).ToString(format, CultureInfo.InvariantCulture)} {GetDistanceUnitString()}";

    public string GetDistanceUnitString() => UsingYardForDistance ? STR_YARD : STR_METER;

    public string GetHeightUnitString() => GetDistanceUnitString();

    public string GetWindSpeedUnitString() => GetDistanceUnitString();

    public string GetWindSpeedString(float meterpersec) => $"{MathF.Round(GetDistance(meterpersec)):0} {GetWindSpeedUnitString()}/s";
}
