namespace Plumefrolic;

/// <summary>A course of team matches: which of its stages each group plays.</summary>
public sealed class TeamMatchCourse
{
    /// <summary>0 for groups that don't come here.</summary>
    [ExcelKey("STAGE_GROUP")] public int[] stageId = [];
}
