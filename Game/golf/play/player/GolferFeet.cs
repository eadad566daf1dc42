using System.Numerics;
using static pv.CConst;

namespace Plumefrolic;

/// <summary>Where a golfer stands at its ball.</summary>
public sealed class GolferFeet(CPlayer golfer)
{
    const float WaistHeight = 0.62f;
    const float HalfStance = 0.15f;

    /// <summary>The fraction of a height difference that isn't absorbed by the knees.</summary>
    const float KneeFraction = 0.5f;
    const float MaxBendAngle = 25f;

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
        && golfer.Swing.SecondsSinceStrike < SkillTuning.TROUBLEMASTER_DISAPPEARSTARTTIME;

    /// <summary>Whether the feet adapt to the ground. Tees are level.</summary>
    public bool FollowsGround => !golfer.m_bIsTShot && !IsOnMat;

    readonly record struct Footing(Vector3 Position, float BendAngle);

    /// <summary>
    /// Places the golfer beside the ball, with the left shoulder towards the aim. If there is no room, the golfer plays left-handed.
    /// </summary>
    internal void UpdateStance()
    {
        Vector3 forward = BallMaths.UnitXZ(golfer.m_sTargetPosition - golfer.m_sBallSourcePosition);
        if (forward == Vector3.Zero) return;
        Vector3 facing = new(forward.Z, 0f, -forward.X);
        Footing footing = FindFooting(forward, facing);
        bool isLeftHanded = false;
        m_bPlayerIKFail = IsBlocked(footing.Position, m_sLeftCollider);
        if (m_bPlayerIKFail && FindFooting(forward, -facing) is var mirroredFooting
            && !IsBlocked(mirroredFooting.Position, m_sRightCollider))
            (footing, facing, isLeftHanded, m_bPlayerIKFail) = (mirroredFooting, -facing, true, false);
        if (isLeftHanded != golfer.m_bMirrorState) golfer.SetMirrorState(isLeftHanded);
        golfer.m_CPet?.SetMirrorState(isLeftHanded);
        (golfer.Transform.Position, m_fTarWeistRot) = footing;
        golfer.Transform.LookAt(footing.Position + facing);
    }

    /// <summary>
    /// Finds the place from which the golfer reaches the ball. If the ball is lower than the feet, the golfer stands closer, bends its
    /// knees and leans forward; if it is higher, the golfer stands farther back and more upright.
    /// </summary>
    Footing FindFooting(Vector3 forward, Vector3 facing)
    {
        Vector3 ball = GolferStance.Instance.GetBallPosition(golfer.mCharType, golfer.m_eClubGroup);
        Vector3 besideBall = golfer.m_sBallSourcePosition + forward * ball.X;
        float ground = Terrain.GetHeightUnder(golfer.m_sBallSourcePosition);
        if (!FollowsGround) return new Footing((besideBall - facing * ball.Z) with { Y = ground }, 0f);
        float heightAboveBall = GetLowerFootHeight(besideBall - facing * ball.Z, forward) - ground;
        if (heightAboveBall > 0f) heightAboveBall *= KneeFraction;

        float reach = MathF.Sqrt(ball.Z * ball.Z + WaistHeight * WaistHeight);
        float usualAngle = MathF.Acos(WaistHeight / reach) * R2D;
        float neededAngle = MathF.Acos(Math.Clamp((WaistHeight + heightAboveBall) / reach, -1f, 1f)) * R2D;
        float bendAngle = Math.Clamp(usualAngle - neededAngle, -MaxBendAngle, MaxBendAngle);
        Vector3 point = besideBall - facing * (reach * MathF.Sin((usualAngle - bendAngle) * D2R));
        return new Footing(point with { Y = ground + heightAboveBall }, bendAngle);
    }

    float GetLowerFootHeight(Vector3 point, Vector3 forward) =>
        MathF.Min(Terrain.GetHeightUnder(point + forward * HalfStance), Terrain.GetHeightUnder(point - forward * HalfStance));

    bool IsBlocked(Vector3 point, CPlayerCollider? collider)
    {
        if (collider is null) return false;
        (collider.Transform.Position, collider.Ball) = (point, golfer.m_sBallSourcePosition);
        return collider.m_bOnTrigger || MathF.Abs(point.Y - golfer.m_sBallSourcePosition.Y) > IK_MAXHEIGHTDIFF
            || Terrain.GetTerrainGroup(point) == TERRAINGROUP.TG_WATERHAZARD;
    }
}
