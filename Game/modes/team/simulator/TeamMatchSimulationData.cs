namespace Q4;

/// <summary>One team's simulated match: its player, the stage, and all holes in order.</summary>
public sealed class TeamMatchSimulationData
{
    public TeamMatchUserInfo UserInfo = new();
    public uint StageIndex;
    public List<TeamMatchShotData> ShotDatas = [];
}
