using System.Numerics;

namespace Q4;

/// <content>Positions and turns the camera.</content>
public sealed partial class CameraManager
{
    readonly CameraLift lift = new();

    public Vector3 m_sCurPos { get; private set; }

    /// <summary>The camera's direction as a unit vector.</summary>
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

    /// <summary>Resets the camera to its own position: the ground may have raised it, and nothing else may have moved it since.</summary>
    void UndoLift(Transform view) => (view.LocalPosition, view.LocalRotation) = (m_sCurPos, Turn.Look(m_sCurLookVector));

    public void SetFOV(float degrees)
    {
        if (MainCamera is { } camera) camera.FieldOfView = degrees;
    }

    /// <summary>
    /// Hides caddies in front of a preset camera and in the view that continues from it, and beside a golfer who celebrates a score or
    /// leaves. They are shown when a match's hole is won or lost.
    /// </summary>
    void HideCaddies(CPlayer golfer, Camera camera)
    {
        bool shouldHide = CameraDirection.Instance is { StartedWithPreset: true } || golfer.PlayerState switch
        {
            PLAYERSTATE.PS_HOLEIN or PLAYERSTATE.PS_DOUBLEPAR => IsShowingGolfer,
            PLAYERSTATE.PS_HOLEOUT or PLAYERSTATE.PS_CEREMONY or PLAYERSTATE.PS_CEREMONYEND or PLAYERSTATE.PS_AWARD => true,
            _ => false,
        };
        int caddieLayer = Layers.Mask("Pet");
        camera.CullingMask = shouldHide ? camera.CullingMask & ~caddieLayer : camera.CullingMask | caddieLayer;
    }

    public void ResetShake()
    {
        if (MainCam is { } root) root.Transform.LocalPosition = Vector3.Zero;
    }

    /// <summary>How much higher the ground raises the next frame than the last one, in metres.</summary>
    public float LiftChange => lift.HeightChange;

    /// <summary>Forgets how far the ground has raised the camera.</summary>
    public void ResetLift() => lift.Reset();

    /// <summary>Finds the point of the course at a pixel.</summary>
    public bool ToGroundPoint(Vector2 pixel, out Vector3 ground)
    {
        ground = default;
        if (MainCamera is not { } camera) return false;
        Ray ray = camera.GetRay(pixel);
        if (!RayWorld.Current.Cast(ray.Origin, ray.Direction, float.MaxValue, Layers.Mask("Default"), out RayHit hit) &&
            !RayWorld.Current.Cast(ray.Origin, ray.Direction, float.MaxValue, Layers.Mask("Object", "Flag"), out hit)) return false;
        ground = hit.Point;
        return true;
    }
}
