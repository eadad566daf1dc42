using System.Numerics;

namespace Q4;

/// <content>Places the eye and turns it.</content>
public sealed partial class CameraManager
{
    readonly CameraLift lift = new();

    public Vector3 m_sCurPos { get; private set; }

    /// <summary>From the eye to what it looks at, one metre long.</summary>
    public Vector3 m_sCurLookVector { get; private set; } = Vector3.UnitZ;

    public Vector3 m_sCurLook { get; private set; }

    public void MovePos(Vector3 position)
    {
        m_sCurPos = position;
        if (MainCamera is { } camera) camera.Transform.LocalPosition = position;
    }

    public void LookAtPos(Vector3 point)
    {
        if (MainCamera is not { } camera) return;
        m_sCurLook = point;
        m_sCurLookVector = BallMaths.Unit(point - m_sCurPos);
        camera.Transform.LocalRotation = Turn.Look(point - m_sCurPos);
    }

    /// <summary>The ground may have lifted the eye off its place, and nobody need have moved it since.</summary>
    void StandAtPlace(Transform eye) => (eye.LocalPosition, eye.LocalRotation) = (m_sCurPos, Turn.Look(m_sCurLookVector));

    public void SetFOV(float degrees)
    {
        if (MainCamera is { } camera) camera.FieldOfView = degrees;
    }

    public void SeeCaddies(bool see)
    {
        if (MainCamera is not { } camera) return;
        int caddies = Layers.Mask("Pet");
        camera.CullingMask = see ? camera.CullingMask | caddies : camera.CullingMask & ~caddies;
    }

    public void ResetShake()
    {
        if (MainCam is { } root) root.Transform.LocalPosition = Vector3.Zero;
    }

    /// <summary>Forgets how far the ground has pushed the eye up.</summary>
    public void ResetLift() => lift.Reset();

    /// <summary>The point of the course that a pixel shows.</summary>
    public bool ToGroundPoint(Vector2 pixel, out Vector3 ground)
    {
        ground = default;
        if (MainCamera is not { } camera) return false;
        Ray sight = camera.Ray(pixel);
        if (!RayWorld.Current.Cast(sight.Origin, sight.Direction, float.MaxValue, Layers.Mask("Default"), out RayHit hit) &&
            !RayWorld.Current.Cast(sight.Origin, sight.Direction, float.MaxValue, Layers.Mask("Object", "Flag"), out hit)) return false;
        ground = hit.Point;
        return true;
    }
}
