namespace Plumefrolic;

/// <summary>A point on the track, with a gift until that is collected.</summary>
public sealed class UITeamMatchMark : Component
{
    public SceneObject m_Present;
    public SceneObject m_Taken;
    public Q4Text m_Points;

    public void Show(TeamMatchGradeRewardData point, int lastReceivedId)
    {
        m_Present.Active = point.HasReward && point.id > lastReceivedId;
        m_Taken.Active = point.id <= lastReceivedId;
        m_Points.text = $"{point.ladderPoint:N0}";
    }
}
