using System.Numerics;

namespace Plumefrolic;

/// <summary>The object that a golfer works with. It drops onto the table, or moves along with the golfer.</summary>
public sealed class TeamActivity2DObject : Component
{
    public Image m_Picture;
    public ClipPlayer m_Drop;

    Vector3 place;
    TeamActivity2DCharacter? carrier;
    float reach;

    /// <summary>The position when two golfers work here.</summary>
    public float Home { get; private set; }

    protected override void OnCreated() => (place, Home) = (Transform.LocalPosition, Transform.LocalPosition.X);

    /// <param name="at">The position this time.</param>
    public void Begin(int activity, float at, TeamActivity2DCharacter? carriedBy, eACTIVITY_STATE state)
    {
        UIUtil.ChangeSprite(PathData.IMAGE_TEAM_ACTIVITY_PATH, $"ICON_ACTIVITY_{activity}", m_Picture);
        place.X = at;
        (carrier, Transform.LocalPosition) = (carriedBy, place);
        reach = carriedBy is null ? 0f : place.X - carriedBy.Transform.LocalPosition.X;
        if (state == eACTIVITY_STATE.ENTER_ACTIVITY) m_Drop.Play("DROP");
    }

    protected override void OnLateFrame()
    {
        if (carrier is { } golfer) Transform.LocalPosition = place with { X = golfer.Transform.LocalPosition.X + reach };
    }
}
