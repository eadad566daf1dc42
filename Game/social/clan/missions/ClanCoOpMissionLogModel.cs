namespace Plumefrolic;

/// <summary>A step that the clan has reached.</summary>
public sealed record ClanCoOpMissionLogModel(ClanCoOpMission Step, DateTime completeTime);
