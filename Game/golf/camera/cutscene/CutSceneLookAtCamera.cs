using System.Numerics;

namespace Plumefrolic;

/// <summary>Keeps its target at one point of the picture, and fades objects that block the view.</summary>
public sealed class CutSceneLookAtCamera : CutSceneCamera
{
    static readonly Vector2 DefaultLookOffset = new(0.5f, 0.75f);
    static readonly Vector2 CenterLookOffset = new(0.5f, 0.5f);

    /// <summary>Starts with the target at that point instead of turning towards it.</summary>
    public bool m_StartFromCenter;

    /// <summary>Keeps the target in the middle of the picture, as shots do.</summary>
    public bool m_StartFromCurrent;

    /// <summary>The tilt in degrees.</summary>
    public float m_UpAngle;

    /// <summary>The approximate seconds that a turn takes.</summary>
    public float m_LookDamp = 3f;

    readonly ObstructionFader fader = new();

    /// <summary>The direction of view, which is separate because the camera may move faster than it turns.</summary>
    Vector3 lookDirection;
    Vector3 velocity;
    Camera? camera;

    /// <summary>The target's position in the picture, as shares of its width and height from the upper left.</summary>
    public Vector2 m_LookOffset { get; set; } = DefaultLookOffset;

    protected override void OnEnabled()
    {
        base.OnEnabled();
        m_LookOffset = DefaultLookOffset;
        camera = Object.GetInChildren<Camera>();
    }

    protected override void FirstLateUpdate()
    {
        if (m_Target is not { } target) return;
        velocity = Vector3.Zero;
        if (m_StartFromCurrent && !m_StartFromCenter) m_LookOffset = CenterLookOffset;
        lookDirection = m_StartFromCenter ? GetTargetDirection(target.Transform.Position) : Transform.Forward;
    }

    protected override void OnLateFrame()
    {
        base.OnLateFrame();
        if (m_Target is not { } target) return;
        Vector3 point = target.Transform.Position;
        lookDirection = Damping.MoveToward(lookDirection, GetTargetDirection(point), ref velocity, m_LookDamp, Clock.Delta);
        Transform.LookAt(Transform.Position + lookDirection, Vector3.Transform(Vector3.UnitY, Turn.About(Vector3.UnitZ, m_UpAngle)));
        fader.FadeBetween(Transform.Position, point);
    }

    /// <summary>The unit vector to look along so that the target appears at the wanted point.</summary>
    Vector3 GetTargetDirection(Vector3 target)
    {
        Quaternion targetRotation = Turn.Look(target - Transform.Position);
        float halfPictureHeight = MathF.Tan((camera?.FieldOfView ?? CameraDirection.CameraFOV) * 0.5f * CConst.D2R);
        var localDirection = new Vector3((0.5f - m_LookOffset.X) * 2f * halfPictureHeight * (camera?.Aspect ?? 1f),
            (m_LookOffset.Y - 0.5f) * 2f * halfPictureHeight, 1f);
        return Vector3.Transform(Vector3.Normalize(localDirection), targetRotation);
    }

    protected override void OnDisabled() => fader.Restore();
}
