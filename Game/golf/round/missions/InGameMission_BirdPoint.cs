/*
 * Overwrites the progress with the round's bird point total after strokes and at the round's end;
 * 12.9 counts as 12.
 */
namespace Plumefrolic;

/// <summary>Collects bird points.</summary>
public sealed class InGameMission_BirdPoint(InGameMissionData info) : InGameMissionBase(info)
{
    public override void OnShot(MissionRound round, ShotResult shot) => Recount(round);

    public override void OnRound(MissionRound round) => Recount(round);

    void Recount(MissionRound round) => missionProgressCount = (int)round.BirdPoints;
}
