using System.Numerics;
using static pv.CConst;

namespace Plumefrolic;

/// <summary>Where a golfer stands at its ball.</summary>
public sealed class GolferFeet(CPlayer golfer)
{
    const float WaistHeight = 0.62f;
    const float HalfStance = 0.15f;

    /// <summary>How much of a height the knees leave to the back.</summary>
    const float KneeShare = 0.5f;
    const float DeepestBow = 25f;

    static CTerrain Terrain => CTerrain.Instance;

    CPlayerCollider? m_sLeftCollider;
    CPlayerCollider? m_sRightCollider;

    public void SetCollider(CPlayerCollider leftcollider, CPlayerCollider rightcollider) =>
        (m_sLeftCollider, m_sRightCollider) = (leftcollider, rightcollider);

    /// <summary>No golfer stands so many metres above or below the ball.</summary>
    const float IK_MAXHEIGHTDIFF = 0.7f;

    /// <summary>Degrees by which the golfer bows more than on level ground.</summary>
    public float m_fTarWeistRot { get; private set; }

    /// <summary>Neither side of the ball has room to stand.</summary>
    internal bool m_bPlayerIKFail;

    /// <summary>The golfer stands on the level mat that is called to bad lies. It goes when the ball is on its way.</summary>
    public bool IsOnMat => golfer.m_bMain && golfer.IsSkillUse(SKILL.TROUBLEMASTER)
        && golfer.Swing.SecondsSinceStrike < SkillSetting.Instance.TROUBLEMASTER_DISAPPEARSTARTTIME;

    /// <summary>Whether the feet stand as the ground lies. A tee is level.</summary>
    public bool FollowGround => !golfer.m_bIsTShot && !IsOnMat;

    readonly record struct Footing(Vector3 Place, float Bow);

    /// <summary>Beside the ball, with the left shoulder towards the aim. If there is no room, the golfer plays left-handed.</summary>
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
    /// Where the golfer reaches the ball. If it lies lower than the feet, the golfer steps nearer, bends its knees and bows; if it lies
    /// higher, the golfer stands back and upright.
    /// </summary>
    Footing FindPlace(Vector3 ahead, Vector3 facing)
    {
        Vector3 ball = GolferStance.Instance.GetBall(golfer.mCharType, golfer.m_eClubGroup);
        Vector3 beside = golfer.m_sBallSourcePosition + ahead * ball.X;
        float ground = Terrain.GetHeightUnder(golfer.m_sBallSourcePosition);
        if (!FollowGround) return new Footing((beside - facing * ball.Z) with { Y = ground }, 0f);
        float above = LowerFoot(beside - facing * ball.Z, ahead) - ground;
        if (above > 0f) above *= KneeShare;

        float reach = MathF.Sqrt(ball.Z * ball.Z + WaistHeight * WaistHeight);
        float usual = MathF.Acos(WaistHeight / reach) * R2D;
        float needed = MathF.Acos(Math.Clamp((WaistHeight + above) / reach, -1f, 1f)) * R2D;
        float bow = Math.Clamp(usual - needed, -DeepestBow, DeepestBow);
        Vector3 place = beside - facing * (reach * MathF.Sin((usual - bow) * D2R));
        return new Footing(place with { Y = ground + above }, bow);
    }

    float LowerFoot(Vector3 place, Vector3 ahead) =>
        MathF.Min(Terrain.GetHeightUnder(place + ahead * HalfStance), Terrain.GetHeightUnder(place - ahead * HalfStance));

    bool IsBlocked(Vector3 place, CPlayerCollider? collider)
    {
        if (collider is null) return false;
        (collider.Transform.Position, collider.Ball) = (place, golfer.m_sBallSourcePosition);
        return collider.m_bOnTrigger || MathF.Abs(place.Y - golfer.m_sBallSourcePosition.Y) > IK_MAXHEIGHTDIFF
            || Terrain.GetTerrainGroup(place) == TERRAINGROUP.TG_WATERHAZARD;
    }
}
