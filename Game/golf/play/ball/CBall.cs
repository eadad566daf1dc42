using System.Numerics;
using static pv.CConst;

namespace Plumefrolic;

/// <summary>A golfer's visible ball. The simulator moves it along the trace of a shot; a shot without a trace follows ten points.</summary>
public sealed partial class CBall : Component
{
    /// <summary>
    /// The distance from the cup in metres, and the seconds before the end of a shot, within which the green shows the ball's path.
    /// </summary>
    public const float GREEN_EFFECT_HOLEDIST = 3f;
    public const float GREEN_EFFECT_TIME = 1.5f;

    const float MinMoveSquared = 1e-10f;

    public BALLSTATE m_eBallState = BALLSTATE.BS_STOP;
    public BALLEXTRASTATE m_eBallExtraState;

    /// <summary>The start of the shot.</summary>
    public Vector3 m_sSourcePosition;

    Vector3 m_sPosition;
    Vector3 m_sLastMoveVec = Vector3.UnitZ;
    float m_fRenderSpinPitch;
    float m_fRenderSpinRoll;

    readonly Vector3[] m_sBezierPoint = new Vector3[SHOT_BEZIERPOINT_COUNT];
    readonly float[] m_fBezierPointTime = new float[SHOT_BEZIERPOINT_COUNT];

    public CPlayer? m_CPlayer { get; set; }

    public bool m_bActive { get; private set; }

    public Vector3 position => m_sPosition;

    public bool IsBallStop => m_eBallState < BALLSTATE.BS_FLY;

    public static CBall GenerateBall(CPlayer player)
    {
        CBall ball = new SceneObject("PlayerBallObject").Add<CBall>();
        ball.m_CPlayer = player;
        return ball;
    }

    protected override void OnCreated() => CreateAppearance();

    public void SetActive(bool active)
    {
        m_bActive = active && CanBeSeen;
        EnableRender(m_bActive);
    }

    /// <summary>
    /// Whether the player can see this ball. Unless the players compete directly, only the player's own ball and those of recorded rivals
    /// are visible.
    /// </summary>
    bool CanBeSeen =>
        RoomManager.Instance is { IsVersusRule: true } or { IsReplayMode: true }
            || m_CPlayer is not { m_bMyPlayer: false, IsReplayAI: false };

    public void SetState(BALLSTATE state)
    {
        m_eBallState = state;
        if (IsBallStop) EnableGrassRollEffect(false);
    }

    public void StartInitialStatus(Vector3 velocity, Vector3 spin, BALLSTATE ballstate)
    {
        m_fRenderSpinRoll = RandomSource.Shared.Range(-180f, 180f);
        m_fRenderSpinPitch = 0f;
        SetState(ballstate);
        m_eBallExtraState = BALLEXTRASTATE.BES_NONE;
    }

    public void ShowStep(CPhysics physics) => SetState(physics.m_eCurBallState);

    public void SetRenderSpinPitch(float pitch) => m_fRenderSpinPitch = MathF.IEEERemainder(pitch, 360f);

    public void SetPosition(Vector3 pos)
    {
        Vector3 move = pos - m_sPosition;
        if (move.LengthSquared() >= MinMoveSquared) m_sLastMoveVec = move;
        m_sPosition = pos;
    }

    /// <summary>Updates the ball's position and rotation.</summary>
    public void Refresh()
    {
        Transform.Position = m_sPosition;
        Vector3 forward = BallMaths.UnitXZ(m_sLastMoveVec);
        var side = new Vector3(forward.Z, 0f, -forward.X);
        if (m_BallObject is not null) m_BallObject.Transform.Rotation = m_eBallState == BALLSTATE.BS_TEE
            ? Quaternion.Identity
            : Turn.About(side, m_fRenderSpinPitch) * Turn.About(forward, m_fRenderSpinRoll);
        PlaceShadow();
    }

    /// <summary>Sets the path of a shot that was computed elsewhere.</summary>
    public void SetBezierPoints(float[,] points, int[] milliseconds)
    {
        for (int i = 0; i < SHOT_BEZIERPOINT_COUNT; i++)
        {
            m_sBezierPoint[i] = new Vector3(points[i, 0], points[i, 1], points[i, 2]);
            m_fBezierPointTime[i] = milliseconds[i] * 0.001f;
        }
    }

    /// <returns>Whether the shot has ended.</returns>
    public bool SetBezierPosition(float shottime)
    {
        float time = MathF.Min(shottime, m_fBezierPointTime[^1]);
        int next = 1;
        while (next < SHOT_BEZIERPOINT_COUNT - 1 && m_fBezierPointTime[next] < time) next++;
        float span = m_fBezierPointTime[next] - m_fBezierPointTime[next - 1];
        float fraction = span > 0f ? Math.Clamp((time - m_fBezierPointTime[next - 1]) / span, 0f, 1f) : 1f;
        SetPosition(Vector3.Lerp(m_sBezierPoint[next - 1], m_sBezierPoint[next], fraction));
        return shottime >= m_fBezierPointTime[^1];
    }
}
