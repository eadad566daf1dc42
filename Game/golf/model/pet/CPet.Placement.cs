using System.Numerics;

namespace Plumefrolic;

/// <content>The caddie's position and what it looks at.</content>
public sealed partial class CPet
{
    const float LOOK_BALL_SPRING = 0.2f;
    const float LOOK_BALL_BODY_RATIO = 0.1f;
    const float LOOK_BALL_HEAD_RATIO = 0.8f;
    const float LOOK_BALL_HEAD_SPRING = 0.01f;

    /// <summary>Metres from the cup at which the ball counts as holed.</summary>
    const float HoledDistance = 0.15f;

    /// <summary>Degrees to either side.</summary>
    const float MaxHeadTurn = 85f;

    /// <summary>Metres above or below the golfer at which the caddie would be on a cliff or in a pit, and is hidden.</summary>
    const float MaxHeightDifference = 1f;

    /// <summary>The width of its stance in metres, which keeps the feet above the ground on slopes.</summary>
    const float StanceWidth = 0.1f;
    const float EyeHeight = 0.3f;

    Vector3 m_sLookTargetPos;
    Vector3 m_sLookPos;

    /// <summary>Degrees by which the head is turned towards the ball.</summary>
    float m_fLookHeadAngle;
    (Vector3 Ball, Vector3 Golfer, Vector3 Target, Vector3 Eye) lastPlacement;

    /// <summary>Places the caddie beside the ball, opposite the golfer. Does nothing if nothing has moved.</summary>
    public void SetTargetPosition(Vector3 ballpos, Vector3 playerpos, Vector3 targetpos)
    {
        Vector3 cameraPosition = RoundCamera.m_sCurPos;
        if (IsDummy() || lastPlacement == (ballpos, playerpos, targetpos, cameraPosition)) return;
        lastPlacement = (ballpos, playerpos, targetpos, cameraPosition);
        CEngine engine = CEngine.Instance!;
        float angle = m_bMirrorState ? -engine.m_fPetAngleTest : engine.m_fPetAngleTest;
        (float sin, float cos) = MathF.SinCos(angle * MathF.PI / 180f);
        Vector3 backDirection = BallMaths.UnitXZ(ballpos - targetpos);
        Vector3 point = ballpos + new Vector3(backDirection.X * cos - backDirection.Z * sin, 0f,
            backDirection.X * sin + backDirection.Z * cos) * engine.m_fPetDistTest;
        CTerrain terrain = CTerrain.Instance;
        terrain.GetTerrainInfo(point with { Y = terrain.GetHeightUnder(point) }, out float height, out Vector3 normal,
            out _, out TERRAINGROUP ground);
        float normalY = MathF.Max(normal.Y, pv.CConst.MAX_BOUND_NORMAL);
        height += StanceWidth * MathF.Sqrt(1f - normalY * normalY) / normalY;
        bool isMisplaced = MathF.Abs(height - playerpos.Y) > MaxHeightDifference;
        point.Y = isMisplaced ? playerpos.Y : height;
        Transform.Position = point;
        LookAt(ballpos);
        for (int i = 0; i < m_sClonePetObjects.Count; i++)
            if (m_sClonePetObjects[i].Object.Active) PlaceOnGround(m_sClonePetObjects[i].Transform);
        if (m_ePetState is < PETSTATE.PS_PUTTINTRO or > PETSTATE.PS_HOLEIN || cameraPosition == Vector3.Zero) return;
        SetHidden(isMisplaced || ground == TERRAINGROUP.TG_WATERHAZARD || normal.Y < pv.CConst.MAX_BOUND_NORMAL
            || IsHidden(cameraPosition));
    }

    bool IsHidden(Vector3 cameraPosition)
    {
        Vector3 offset = Transform.Position + Vector3.UnitY * EyeHeight - cameraPosition;
        return RayWorld.Current.Cast(cameraPosition, offset, offset.Length() + EyeHeight, Layers.Mask("Object"), out _);
    }

    /// <summary>Turns the caddie and its sisters towards a point.</summary>
    void LookAt(Vector3 point)
    {
        if (m_sPetObject is not { } model) return;
        Face(model.Transform, point);
        for (int i = 0; i < m_sClonePetObjects.Count; i++) Face(m_sClonePetObjects[i].Transform, point);
    }

    static void Face(Transform body, Vector3 point)
    {
        Vector3 direction = BallMaths.UnitXZ(point - body.Position);
        if (direction != Vector3.Zero) body.Rotation = Turn.Look(direction);
    }

    void LookAtLie()
    {
        m_sLookTargetPos = m_sLookPos = m_CPlayer?.m_sBallSourcePosition ?? Transform.Position;
        m_fLookHeadAngle = 0f;
        LookAt(m_sLookPos);
    }

    /// <summary>
    /// Called after the frame's animations from the stroke on: the head slowly follows the ball until it has stopped, and the body turns
    /// slightly.
    /// </summary>
    public void LateUpdateTime(float runtime)
    {
        if (m_sPetObject is not { } model || m_CPlayer is not { } golfer || m_sPetHeadTransform is not { } head) return;
        Vector3 ball = golfer.GetBallPos();
        if (CUtil.GetDistXZ(ball, Terrain.GetHolePos()) > HoledDistance) m_sLookTargetPos = ball;
        m_sLookPos = CUtil.SpringDamp(m_sLookPos, m_sLookTargetPos, LOOK_BALL_SPRING, 0f, runtime);
        Vector3 start = golfer.m_sBallSourcePosition;
        LookAt(Vector3.Lerp(start, m_sLookPos, LOOK_BALL_BODY_RATIO));
        Vector3 headDirection = BallMaths.UnitXZ(head.Forward);
        Vector3 ballDirection = BallMaths.UnitXZ(Vector3.Lerp(start, m_sLookPos, LOOK_BALL_HEAD_RATIO) - head.Position);
        if (m_bMirrorState) ballDirection = Vector3.Reflect(ballDirection, model.Transform.Right); // the bones aren't mirrored themselves
        if (headDirection == Vector3.Zero || ballDirection == Vector3.Zero) return;
        float angle = MathF.CopySign(Turn.Angle(headDirection, ballDirection), Vector3.Cross(headDirection, ballDirection).Y);
        if (golfer.PlayerState == PLAYERSTATE.PS_SHOT)
            m_fLookHeadAngle = CUtil.SpringDamp(m_fLookHeadAngle, Math.Clamp(angle, -MaxHeadTurn, MaxHeadTurn), LOOK_BALL_HEAD_SPRING,
                runtime);
        head.Rotation = Turn.About(Vector3.UnitY, m_fLookHeadAngle) * head.Rotation;
    }
}
