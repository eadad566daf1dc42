using System.Numerics;

namespace Plumefrolic;

/// <content>Where the golfer stands, and how much of the body is seen.</content>
public sealed partial class CPlayer
{
    /// <summary>How solid a golfer is who would hide the line of a putt.</summary>
    const float PuttOpacity = 0.24f;

    /// <summary>No golfer stands so many metres above or below the ball.</summary>
    const float IK_MAXHEIGHTDIFF = 0.7f;

    /// <summary>Beside the ball, with the left shoulder towards the aim. If there is no room, the golfer plays left-handed.</summary>
    void Stand()
    {
        Vector3 ahead = BallMaths.UnitXZ(m_sTargetPosition - m_sBallSourcePosition);
        if (ahead == Vector3.Zero) return;
        Vector3 facing = new(ahead.Z, 0f, -ahead.X);
        Vector3 place = FindPlace(ahead, facing);
        bool lefthanded = IsBlocked(place, m_sLeftCollider) && !IsBlocked(FindPlace(ahead, -facing), m_sRightCollider);
        if (lefthanded) (facing, place) = (-facing, FindPlace(ahead, -facing));
        if (lefthanded != m_bMirrorState) SetMirrorState(lefthanded);
        m_CPet?.SetMirrorState(lefthanded);
        Transform.Position = place;
        Transform.LookAt(place + facing);
    }

    Vector3 FindPlace(Vector3 ahead, Vector3 facing)
    {
        Vector3 ball = GolferStance.Instance.GetBall(mCharType, m_eClubGroup);
        return Terrain.GetTerrainHeightPosition(m_sBallSourcePosition + ahead * ball.X - facing * ball.Z);
    }

    bool IsBlocked(Vector3 place, CPlayerCollider? collider)
    {
        if (collider is null) return false;
        collider.Transform.Position = place;
        return collider.m_bOnTrigger || MathF.Abs(place.Y - m_sBallSourcePosition.Y) > IK_MAXHEIGHTDIFF
            || Terrain.GetTerrainGroup(place) == TERRAINGROUP.TG_WATERHAZARD;
    }

    /// <summary>Turns the golfer towards a new aim.</summary>
    public void RefreshTargetDirection(Vector3 targetpos, Vector3 targetpinpos)
    {
        (m_sTargetPosition, m_sTargetPinPosition) = (targetpos, targetpinpos);
        Stand();
    }

    /// <summary>The view no longer goes through the golfer.</summary>
    public void MakeOpaque() => m_sPlayerShaderObject?.SetTransparency(1f);

    /// <summary>A golfer never hides the way of a putt.</summary>
    void RefreshOpacity() => m_sPlayerShaderObject?.SetTransparency(PlayerState == PLAYERSTATE.PS_AIM && IsPutting() ? PuttOpacity : 1f);

    /// <summary>The caddie finds its place across from the golfer, and watches the ball when it is gone.</summary>
    void UpdateCaddie(float runtime)
    {
        if (m_CPet is not { } caddie) return;
        if (PlayerState <= PLAYERSTATE.PS_AIM) caddie.SetTargetPosition(m_sBallSourcePosition, Transform.Position, m_sTargetPinPosition);
        else if (IsAfterShot()) caddie.LateUpdateTime(runtime);
    }
}
