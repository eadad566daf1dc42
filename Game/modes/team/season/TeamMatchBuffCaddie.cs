namespace Plumefrolic;

/// <summary>The caddie of a season, which helps more than the others.</summary>
public sealed class TeamMatchBuffCaddie
{
    /// <summary>The caddie's place in the rotation, from 1.</summary>
    [ExcelKey("INDEX")] public int index;

    [ExcelKey("SEASON_CADDIE_ID")] public eCADDIE_TYPE seasonCaddie;

    /// <summary>The fraction of its stats that a caddie gives to the team in other seasons.</summary>
    [ExcelKey("BUFF_VALUE")] public float buff;

    [ExcelKey("SEASON_BUFF_VALUE")] public float seasonBuff;
}
