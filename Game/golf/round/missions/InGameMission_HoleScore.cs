namespace Plumefrolic;

/// <summary>Plays a number of holes with a certain score or better.</summary>
public sealed class InGameMission_HoleScore(InGameMissionData info) : InGameMissionBase(info)
{
    readonly eSCORE worstScore = XMLUtil.StringToEnum($"SCORE_{info.missionCondition.Trim().ToUpperInvariant()}", eSCORE.SCORE_NONE);

    public override void OnHole(MissionRound round) =>
        missionProgressCount = round.FinishedHoles.Count(hole => hole.mHoleOut && CUtil.GetScore(hole.mShotCount, hole.mPar) <= worstScore);
}
