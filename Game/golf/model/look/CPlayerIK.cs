using System.Numerics;

namespace Plumefrolic;

/// <summary>Places a golfer's feet on uneven ground, and lets the golfer look at the ball.</summary>
public sealed class CPlayerIK : Component
{
    /// <summary>Metres that a foot may be below the golfer's own height.</summary>
    const float MAX_LOWER_HEIGHT = 0.03f;

    const float MAX_FOOTROTATE_SIDE = 30f;
    const float MAX_FOOTROTATE_FRONT = 50f;
    const float MAX_FOOTROTATE_BACK = 30f;

    Animator? m_sAnimator;
    Vector3 leftFoot;
    Vector3 rightFoot;
    FootMarkers? markers;

    [Optional] public CPlayer? m_pPlayer;

    /// <summary>Whether the feet follow the ground instead of only the animation.</summary>
    public bool m_bEnableIK => m_pPlayer?.Feet.FollowsGround != false;

    /// <summary>Whether testers see markers at the feet.</summary>
    public bool m_bEnableTestBox
    {
        get => markers is { AreVisible: true };
        set => (markers ??= new FootMarkers(Transform)).AreVisible = value;
    }

    [CheatMenu("Cheat/Golfer/Feet", Help = "Shows where they stand, and where the movement has them")]
    static void ShowFeet()
    {
        if (CPlayerManager.CurPlayerInstance()?.m_sPlayerIKObject is { } feet) feet.m_bEnableTestBox ^= true;
    }

    protected override void OnCreated()
    {
        m_sAnimator = Object.Get<Animator>();
        if (m_sAnimator is not null) m_sAnimator.Posed += OnPosed;
    }

    protected override void OnDestroyed()
    {
        if (m_sAnimator is not null) m_sAnimator.Posed -= OnPosed;
    }

    /// <summary>The foot's position in the animation itself, whatever the ground.</summary>
    public Vector3 GetLeftFootPosition() => leftFoot;

    public Vector3 GetRightFootPosition() => rightFoot;

    void OnPosed()
    {
        if (m_sAnimator?.IK is not { } body) return;
        (leftFoot, rightFoot) = (body.LeftFoot.Position, body.RightFoot.Position);
        markers?.ShowAnimatedFeet(body);
        if (m_bEnableIK)
        {
            SetFootIKTransform(body.LeftFoot);
            SetFootIKTransform(body.RightFoot);
        }
        markers?.ShowPlacedFeet(body);
        if (m_pPlayer is not { } player) return;
        if (player.IsAtBall) body.Bow(player.Transform.Right, player.Feet.m_fTarWeistRot);
        Swing swing = player.Swing;
        body.LookAt(player.GetBallPos(), swing.m_fLookIKRatio, swing.m_fLookIKBodyRatio, swing.m_fLookIKHeadRatio,
            swing.m_fLookIKClampRatio);
    }

    /// <summary>
    /// Keeps the foot as high above the ground as the animation has it above the golfer's height, and tilts it with the slope.
    /// </summary>
    void SetFootIKTransform(FootIK foot)
    {
        float height = Transform.Position.Y;
        Vector3 sole = foot.Position - Vector3.Transform(new Vector3(0f, foot.AnkleHeight, 0f), foot.Rotation);
        if (!Terrain.GetTerrainInfo(sole, out float ground, out Vector3 normal, out _, out _)) return;
        foot.Rotation *= Tilt(Vector3.Transform(Vector3.UnitZ, foot.Rotation), normal);
        Vector3 point = sole with { Y = MathF.Max(ground, height - MAX_LOWER_HEIGHT) + sole.Y - height };
        foot.Position = point + Vector3.Transform(new Vector3(0f, foot.AnkleHeight, 0f), foot.Rotation);
        foot.Weight = 1f;
    }

    static Quaternion Tilt(Vector3 toes, Vector3 normal)
    {
        Vector3 forward = BallMaths.UnitXZ(toes);
        Vector3 right = Vector3.Cross(forward, Vector3.UnitY);
        float pitch = Math.Clamp(-GetSlope(forward, normal), -MAX_FOOTROTATE_BACK, MAX_FOOTROTATE_FRONT);
        float roll = Math.Clamp(-GetSlope(right, normal), -MAX_FOOTROTATE_SIDE, MAX_FOOTROTATE_SIDE);
        return Turn.FromEuler(-pitch, 0f, -roll);
    }

    /// <summary>Degrees by which a slope falls in a direction.</summary>
    static float GetSlope(Vector3 direction, Vector3 normal) =>
        MathF.Asin(Math.Clamp(Vector3.Dot(direction, normal), -1f, 1f)) * 180f / MathF.PI;
}
