namespace Q4;

/// <summary>One team's match: who plays, where, and every hole in its order.</summary>
public sealed class TeamMatchSimulationData
{
    public TeamMatchUserInfo UserInfo = new();
    public uint StageIndex;
    public List<TeamMatchShotData> ShotDatas = [];
}
