using System.Numerics;

namespace Plumefrolic;

/// <summary>Keeps its target at one point of the picture, and lets whatever stands before it fade.</summary>
public sealed class CutSceneLookAtCamera : CutSceneCamera
{
    static readonly Vector2 Usual = new(0.5f, 0.75f);
    static readonly Vector2 Middle = new(0.5f, 0.5f);

    /// <summary>Begins with the target at that point instead of turning there.</summary>
    public bool m_StartFromCenter;

    /// <summary>Keeps the target in the middle of the picture, where shots have it.</summary>
    public bool m_StartFromCurrent;

    /// <summary>Degrees by which the picture is tilted.</summary>
    public float m_UpAngle;

    /// <summary>Seconds that a turn takes, about.</summary>
    public float m_LookDamp = 3f;

    readonly SightClearer sight = new();

    /// <summary>From the eye, which may fly faster than it turns.</summary>
    Vector3 look;
    Vector3 velocity;
    Camera? camera;

    /// <summary>Where in the picture the target is, as shares of its width and height from the upper left.</summary>
    public Vector2 m_LookOffset { get; set; } = Usual;

    protected override void OnEnabled()
    {
        base.OnEnabled();
        m_LookOffset = Usual;
        camera = Object.GetBelow<Camera>();
    }

    protected override void FirstLateUpdate()
    {
        if (m_Target is not { } target) return;
        velocity = Vector3.Zero;
        if (m_StartFromCurrent && !m_StartFromCenter) m_LookOffset = Middle;
        look = m_StartFromCenter ? Wanted(target.Transform.Position) : Transform.Forward;
    }

    protected override void OnLateFrame()
    {
        base.OnLateFrame();
        if (m_Target is not { } target) return;
        Vector3 place = target.Transform.Position;
        look = Damping.Toward(look, Wanted(place), ref velocity, m_LookDamp, Clock.Delta);
        Transform.LookAt(Transform.Position + look, Vector3.Transform(Vector3.UnitY, Turn.About(Vector3.UnitZ, m_UpAngle)));
        sight.Clear(Transform.Position, place);
    }

    /// <summary>One metre long; who looks there has the target where it belongs.</summary>
    Vector3 Wanted(Vector3 target)
    {
        Quaternion straight = Turn.Look(target - Transform.Position);
        float height = MathF.Tan((camera?.FieldOfView ?? CameraDirection.CameraFOV) * 0.5f * CConst.D2R);
        var aside = new Vector3((0.5f - m_LookOffset.X) * 2f * height * (camera?.Aspect ?? 1f), (m_LookOffset.Y - 0.5f) * 2f * height, 1f);
        return Vector3.Transform(Vector3.Normalize(aside), straight);
    }

    protected override void OnDisabled() => sight.Restore();
}
