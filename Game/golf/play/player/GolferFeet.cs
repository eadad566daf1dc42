using System.Numerics;
using static pv.CConst;

namespace Plumefrolic;

/// <summary>Where a golfer stands at its ball.</summary>
public sealed class GolferFeet(CPlayer golfer)
{
    const float WaistHeight = 0.62f;
    const float HalfStance = 0.15f;

    /// <summary>The fraction of a height difference that isn't absorbed by the knees.</summary>
    const float KneeShare = 0.5f;
    const float MaxBowAngle = 25f;

    CPlayerCollider? m_sLeftCollider;
    CPlayerCollider? m_sRightCollider;

    public void SetCollider(CPlayerCollider leftcollider, CPlayerCollider rightcollider) =>
        (m_sLeftCollider, m_sRightCollider) = (leftcollider, rightcollider);

    /// <summary>The largest height difference between golfer and ball in metres.</summary>
    const float IK_MAXHEIGHTDIFF = 0.7f;

    /// <summary>How much further than on level ground the golfer bends forward, in degrees.</summary>
    public float m_fTarWeistRot { get; private set; }

    /// <summary>Set if there is no room to stand on either side of the ball.</summary>
    internal bool m_bPlayerIKFail;

    /// <summary>Whether the golfer stands on the level mat of the TROUBLEMASTER skill, which disappears after the strike.</summary>
    public bool IsOnMat => golfer.m_bMain && golfer.IsSkillUse(SKILL.TROUBLEMASTER)
        && golfer.Swing.SecondsSinceStrike < SkillSetting.Instance.TROUBLEMASTER_DISAPPEARSTARTTIME;

    /// <summary>Whether the feet adapt to the ground. Tees are level.</summary>
    public bool FollowsGround => !golfer.m_bIsTShot && !IsOnMat;

    readonly record struct Footing(Vector3 Place, float Bow);

    /// <summary>
    /// Places the golfer beside the ball, with the left shoulder towards the aim. If there is no room, the golfer plays left-handed.
    /// </summary>
    internal void Stand()
    {
        Vector3 ahead = BallMaths.UnitXZ(golfer.m_sTargetPosition - golfer.m_sBallSourcePosition);
        if (ahead == Vector3.Zero) return;
        Vector3 facing = new(ahead.Z, 0f, -ahead.X);
        Footing footing = FindPlace(ahead, facing);
        bool lefthanded = false;
        m_bPlayerIKFail = IsBlocked(footing.Place, m_sLeftCollider);
        if (m_bPlayerIKFail && FindPlace(ahead, -facing) is var other && !IsBlocked(other.Place, m_sRightCollider))
            (footing, facing, lefthanded, m_bPlayerIKFail) = (other, -facing, true, false);
        if (lefthanded != golfer.m_bMirrorState) golfer.SetMirrorState(lefthanded);
        golfer.m_CPet?.SetMirrorState(lefthanded);
        (golfer.Transform.Position, m_fTarWeistRot) = footing;
        golfer.Transform.LookAt(footing.Place + facing);
    }

    /// <summary>
    /// Finds the place from which the golfer reaches the ball. If the ball is lower than the feet, the golfer stands closer, bends its
    /// knees and leans forward; if it is higher, the golfer stands farther back and more upright.
    /// </summary>
    Footing FindPlace(Vector3 ahead, Vector3 facing)
    {
        Vector3 ball = GolferStance.Instance.GetBall(golfer.mCharType, golfer.m_eClubGroup);
        Vector3 beside = golfer.m_sBallSourcePosition + ahead * ball.X;
        float ground = Terrain.GetHeightUnder(golfer.m_sBallSourcePosition);
        if (!FollowsGround) return new Footing((beside - facing * ball.Z) with { Y = ground }, 0f);
        float above = LowerFoot(beside - facing * ball.Z, ahead) - ground;
        if (above > 0f) above *= KneeShare;

        float reach = MathF.Sqrt(ball.Z * ball.Z + WaistHeight * WaistHeight);
        float usual = MathF.Acos(WaistHeight / reach) * R2D;
        float needed = MathF.Acos(Math.Clamp((WaistHeight + above) / reach, -1f, 1f)) * R2D;
        float bow = Math.Clamp(usual - needed, -MaxBowAngle, MaxBowAngle);
        Vector3 point = beside - facing * (reach * MathF.Sin((usual - bow) * D2R));
        return new Footing(point with { Y = ground + above }, bow);
    }

    float LowerFoot(Vector3 point, Vector3 ahead) =>
        MathF.Min(Terrain.GetHeightUnder(point + ahead * HalfStance), Terrain.GetHeightUnder(point - ahead * HalfStance));

    bool IsBlocked(Vector3 point, CPlayerCollider? collider)
    {
        if (collider is null) return false;
        (collider.Transform.Position, collider.Ball) = (point, golfer.m_sBallSourcePosition);
        return collider.m_bOnTrigger || MathF.Abs(point.Y - golfer.m_sBallSourcePosition.Y) > IK_MAXHEIGHTDIFF
            || Terrain.GetTerrainGroup(point) == TERRAINGROUP.TG_WATERHAZARD;
    }
}
