namespace Plumefrolic;

/// <summary>Finishes the round with a certain score relative to par, or better.</summary>
public sealed class InGameMission_RoundScore(InGameMissionData info) : InGameMissionBase(info)
{
    readonly int worstScore = XMLUtil.TryParse<int>(info.missionCondition);

    public override void OnRound(MissionRound round) => missionProgressCount = round.Score <= worstScore ? Math.Max(RequiredAmount, 1) : 0;
}
