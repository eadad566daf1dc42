namespace Plumefrolic;

/// <summary>A value of the league that stands for itself.</summary>
public sealed class SingleLeagueDefineData
{
    [ExcelKey("SINGLE_LEAGUE_DEFINE")] public string Type = "";
    [ExcelKey("VALUE")] public string Value = "";
}
