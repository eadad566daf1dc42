namespace Plumefrolic;

/// <summary>The clan's progress in a line of missions.</summary>
/// <param name="Steps">All steps of the line.</param>
/// <param name="TotalCount">What all members have done together.</param>
public sealed record ClanCoOpMissionModel(List<ClanCoOpMission> Steps, int TotalCount)
{
    public int GroupSubID => Steps[0].groupSub;

    /// <summary>The current step; the last one when all are done.</summary>
    public ClanCoOpMission Step => Steps.Find(step => step.missionCount > TotalCount) ?? Steps[^1];

    public int StepNumber => Steps.IndexOf(Step) + 1;

    public bool IsDone => TotalCount >= Steps[^1].missionCount;

    /// <summary>The progress in the current step, from 0 to 1.</summary>
    public float Progress
    {
        get
        {
            int from = StepNumber > 1 ? Steps[StepNumber - 2].missionCount : 0;
            return Math.Clamp((TotalCount - from) / (float)Math.Max(Step.missionCount - from, 1), 0f, 1f);
        }
    }
}
