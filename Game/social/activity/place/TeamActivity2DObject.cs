using System.Numerics;

namespace Plumefrolic;

/// <summary>The object that a golfer works with. It drops onto the table, or moves along with the golfer.</summary>
public sealed class TeamActivity2DObject : Component
{
    public Image m_Picture;
    public ClipPlayer m_Drop;

    Vector3 position;
    TeamActivity2DCharacter? carrier;
    float distanceToCarrier;

    /// <summary>The position when two golfers work here.</summary>
    public float DefaultX { get; private set; }

    protected override void OnCreated() => (position, DefaultX) = (Transform.LocalPosition, Transform.LocalPosition.X);

    /// <param name="newX">The position this time.</param>
    public void Begin(int activity, float newX, TeamActivity2DCharacter? newCarrier, eACTIVITY_STATE state)
    {
        UIUtil.ChangeSprite(PathData.IMAGE_TEAM_ACTIVITY_PATH, $"ICON_ACTIVITY_{activity}", m_Picture);
        position.X = newX;
        (carrier, Transform.LocalPosition) = (newCarrier, position);
        distanceToCarrier = newCarrier is null ? 0f : position.X - newCarrier.Transform.LocalPosition.X;
        if (state == eACTIVITY_STATE.ENTER_ACTIVITY) m_Drop.Play("DROP");
    }

    protected override void OnLateFrame()
    {
        if (carrier is { } golfer) Transform.LocalPosition = position with { X = golfer.Transform.LocalPosition.X + distanceToCarrier };
    }
}
