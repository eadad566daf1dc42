namespace Plumefrolic;

/// <summary>Comes in with a score, by par, or a better one.</summary>
public sealed class InGameMission_RoundScore(InGameMissionData info) : InGameMissionBase(info)
{
    readonly int worst = XMLUtil.TryParse<int>(info.missionCondition);

    public override void OnRound(MissionRound round) => missionProgressCount = round.Score <= worst ? Math.Max(Wanted, 1) : 0;
}
