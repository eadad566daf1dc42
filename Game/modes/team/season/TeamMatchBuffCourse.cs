namespace Plumefrolic;

/// <summary>The golfers with a home bonus on a stage. They take turns, one a season.</summary>
public sealed class TeamMatchBuffCourse
{
    [ExcelKey("STAGE_ID")] public int stageId;
    [ExcelKey("CHA_GROUP")] public eCHAR_TYPE[] buff = [];
    [ExcelKey("BUFF_VLAUE")] public float courseBuff;

    public eCHAR_TYPE GetGolfer(int season) => buff.Length == 0 ? eCHAR_TYPE.NONE : buff[season % buff.Length];
}
