namespace Plumefrolic;

/// <summary>A constant of the league.</summary>
public sealed class SingleLeagueDefineData
{
    [ExcelKey("SINGLE_LEAGUE_DEFINE")] public string Type = "";
    [ExcelKey("VALUE")] public string Value = "";
}
