namespace Plumefrolic;

/// <summary>How far the clan has come with a line of missions.</summary>
/// <param name="Steps">All of the line.</param>
/// <param name="TotalCount">What everybody has done together.</param>
public sealed record ClanCoOpMissionModel(List<ClanCoOpMission> Steps, int TotalCount)
{
    public int GroupSubID => Steps[0].groupSub;

    /// <summary>The step that the clan works at; the last one when all are done.</summary>
    public ClanCoOpMission Step => Steps.Find(step => step.missionCount > TotalCount) ?? Steps[^1];

    public int StepNumber => Steps.IndexOf(Step) + 1;

    public bool IsDone => TotalCount >= Steps[^1].missionCount;

    /// <summary>The share of the present step.</summary>
    public float Progress
    {
        get
        {
            int from = StepNumber > 1 ? Steps[StepNumber - 2].missionCount : 0;
            return Math.Clamp((TotalCount - from) / (float)Math.Max(Step.missionCount - from, 1), 0f, 1f);
        }
    }
}
