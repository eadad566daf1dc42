using System.Numerics;
using static Plumefrolic.CameraDirection;

namespace Q4;

/// <content>The camera's position behind a golfer at address, and its pitch.</content>
public sealed partial class CameraManager
{
    /// <summary>
    /// The view of a putt up to some distance from the hole: the camera's distance behind and above the ball as shares of that distance,
    /// and its pitch.
    /// </summary>
    readonly record struct PuttView(float MaxDistance, float BackRatio, float HeightRatio, float Angle);

    static readonly PuttView[] PuttViews =
    [
        new(5f, AddressPutt5DistRatioHole, AddressPutt5HeightRatioHole, AddressPutt5Angle),
        new(8f, AddressPutt8DistRatioHole, AddressPutt8HeightRatioHole, AddressPutt8Angle),
        new(11f, AddressPutt11DistRatioHole, AddressPutt11HeightRatioHole, AddressPutt11Angle),
        new(14f, AddressPutt14DistRatioHole, AddressPutt14HeightRatioHole, AddressPutt14Angle),
        new(30f, AddressPutt30DistRatioHole, AddressPutt30HeightRatioHole, AddressPutt30Angle),
    ];

    static PuttView GetPuttView(Vector3 ball)
    {
        float distance = CUtil.GetDistXZ(Terrain.GetHolePos(), ball);
        foreach (PuttView view in PuttViews)
            if (distance <= view.MaxDistance) return view;
        return PuttViews[^1];
    }

    static bool IsPutter(eCLUB_TYPE club) => CUtil.GetClubGroup(club) == eCLUB_GROUP.CG_PUTTER;

    public static Vector3 RegularPosition(Vector3 ball, Vector3 target, eCLUB_TYPE club)
    {
        Vector3 forward = BallMaths.UnitXZ(target - ball);
        var right = new Vector3(forward.Z, 0f, -forward.X);
        (float back, float height, float side) = (AddressNormalDist, AddressNormalHeight, AddressNormalRight);
        if (IsPutter(club))
        {
            PuttView view = GetPuttView(ball);
            float distance = Math.Clamp(CUtil.GetDistXZ(Terrain.GetHolePos(), ball), 5f, 30f);
            (back, height, side) = (distance * view.BackRatio, distance * view.HeightRatio, 0f);
        }
        return ball - forward * back + Vector3.UnitY * height + right * side;
    }

    public static Vector3 GetStartPosition() => CPlayerManager.CurPlayerInstance() is { } golfer
        ? RegularPosition(golfer.m_sBallSourcePosition, Target.Instance?.GetFullDistPosition() ?? golfer.m_sTargetPosition,
            golfer.m_eClubType)
        : Vector3.Zero;

    /// <summary>The point above or below a target that gives the camera the right pitch for the club.</summary>
    public static Vector3 GetLookAtTowardTargetPos(Vector3 cameraPosition, Vector3 target, eCLUB_TYPE club)
    {
        Vector3 ball = CPlayerManager.CurPlayerInstance()?.GetBallPos() ?? cameraPosition;
        float angle = IsPutter(club) ? GetPuttView(ball).Angle : AddressNormalAngle;
        return target with { Y = cameraPosition.Y + CUtil.GetDistXZ(cameraPosition, target) * MathF.Tan(angle * CConst.D2R) };
    }

    public void LookAtTowardTarget()
    {
        if (CPlayerManager.CurPlayerInstance() is { } golfer && Target.Instance is { } target)
            LookAtPos(GetLookAtTowardTargetPos(GetStartPosition(), target.GetFullDistPosition(), golfer.m_eClubType));
    }

    public void MoveToStartPosition()
    {
        if (CPlayerManager.CurPlayerInstance() is null) return;
        MovePos(GetStartPosition());
        LookAtTowardTarget();
    }

    /// <summary>Moves the camera from a ceremony back to where the golfer aimed.</summary>
    public void ReturnToGolfer(CPlayer golfer)
    {
        Dissolve.Begin(CConst.CAMERA_FADE_TIME);
        MoveToStartPosition();
        SetFOV(GetFOV(golfer));
    }

    /// <summary>Moves the camera high behind the tee, to show results.</summary>
    public void MoveToSubResultPosition()
    {
        CTerrain terrain = CTerrain.Instance;
        Vector3 point = RegularPosition(terrain.m_sTShotPos, terrain.GetHolePos(), eCLUB_TYPE.CT_1W) + Vector3.UnitY * 4f;
        MovePos(point);
        LookAtPos(GetLookAtTowardTargetPos(point, terrain.GetHolePos(), eCLUB_TYPE.CT_1W));
    }

    /// <summary>The view of the next shot, from where the ball lies now.</summary>
    public static (Vector3 Eye, Vector3 Look) GetNextStart(CPlayer golfer)
    {
        Vector3 ball = golfer.GetBallPos();
        Vector3 hole = Terrain.GetHolePos();
        eCLUB_TYPE club = Terrain.GetTerrainType(ball) == eTERRAIN_TYPE.GREEN ? eCLUB_TYPE.CT_LP : golfer.m_eClubType;
        Vector3 point = RegularPosition(ball, hole, club);
        return (point, GetLookAtTowardTargetPos(point, hole, club));
    }
}
