namespace Plumefrolic;

/// <summary>A step that the clan has completed.</summary>
public sealed record ClanCoOpMissionLogModel(ClanCoOpMission Step, DateTime completeTime);
