using System.Collections;
using System.Numerics;

namespace Plumefrolic;

/// <summary>A camera of a cutscene. All of them share one position, so that each starts where the last one ended.</summary>
public abstract class CutSceneCamera : Component
{
    protected static Vector3 m_kCurPosition;

    /// <summary>The target set in the scene's root.</summary>
    protected SceneObject? m_Target { get; private set; }

    /// <summary>Whether this is the first frame in which the camera is shown.</summary>
    protected bool IsFirstLateUpdate { get; private set; }

    protected static Vector3 FullDistancePosition => Target.Instance?.GetFullDistPosition() ?? Vector3.Zero;

    /// <summary>The next cutscene starts from this position.</summary>
    public static void StartFrom(Vector3 point) => m_kCurPosition = point;

    protected override void OnEnabled()
    {
        IsFirstLateUpdate = true;
        m_Target = Transform.Parent?.Object.Get<CutSceneRoot>()?.FindTarget();
        StartRoutine(EndFirstFrame());
    }

    IEnumerator EndFirstFrame()
    {
        yield return Wait.FrameEnd;
        IsFirstLateUpdate = false;
    }

    protected override void OnLateFrame()
    {
        if (IsFirstLateUpdate) FirstLateUpdate();
    }

    protected virtual void FirstLateUpdate() { }
}
