using System.Numerics;

namespace Plumefrolic;

/// <summary>A way to view the round. The current one receives touches on the course.</summary>
public abstract class CameraBaseState : State
{
    /// <summary>The frame rate that the speeds of touch movements refer to. They don't depend on the actual one.</summary>
    const float FramesPerSecond = 30f;

    protected static CPlayer? Golfer => CPlayerManager.CurPlayerInstance();

    /// <summary>Whether another player's messages move the view, so that the player's own touches must not interfere.</summary>
    protected static bool IsOnlyWatching => CameraManager.IsObserverMode && GameEngine.m_bUsePlayerAction;

    /// <summary>The near plane in metres.</summary>
    internal virtual float Near => 1f;

    public override void OnEnter(State? oldState)
    {
        base.OnEnter(oldState);
        if (UIManager.Instance is { } uiManager)
        {
            uiManager.TouchOnDragCallback += TouchDrag;
            uiManager.TouchOnDrag2Callback += TouchDrag2;
            uiManager.TouchOnUpCallback += TouchUp;
            uiManager.TouchOnClickCallback += TouchClick;
            uiManager.TouchOnPinchCallback += TouchPinch;
        }
    }

    public override void OnExit(State? newState)
    {
        base.OnExit(newState);
        if (!ReferenceEquals(newState, this)) TouchUp(); // the fingers may still be down, but no longer control this view
        if (UIManager.Instance is not { } uiManager) return;
        uiManager.TouchOnDragCallback -= TouchDrag;
        uiManager.TouchOnDrag2Callback -= TouchDrag2;
        uiManager.TouchOnUpCallback -= TouchUp;
        uiManager.TouchOnClickCallback -= TouchClick;
        uiManager.TouchOnPinchCallback -= TouchPinch;
    }

    public void Restart()
    {
        OnExit(this);
        OnEnter(this);
    }

    /// <param name="delta">The finger's previous position minus the current one, in pixels.</param>
    protected virtual void TouchDrag(Vector2 delta) { }

    protected virtual void TouchDrag2(Vector2 delta, Vector2 delta2) { }

    protected virtual void TouchPinch(float delta) { }

    protected virtual void TouchClick(Vector2 position) { }

    protected virtual void TouchUp() { }

    /// <summary>Turns the aim with a key as a finger does: the view follows, and <see cref="ReleaseAim"/> releases it.</summary>
    public virtual void TurnAim(float degrees) => Target.Instance?.RotateTarget(degrees);

    public void ReleaseAim() => TouchUp();

    /// <summary>Sends the golfer's aim and club to the other players.</summary>
    public virtual void SendAim() { }

    /// <summary>Moves another player's aim to its final place at once, because that player has already gone on.</summary>
    public virtual void FinishObservedMove() { }

    /// <summary>
    /// How far a touch movement moves the view; fast ones have a larger effect. The result doesn't depend on the screen's resolution or the
    /// frame rate.
    /// </summary>
    protected static float GetSwipeDistance(float pixels, float runtime)
    {
        float distance = pixels / UISpace.Scale;
        float speed = MathF.Abs(distance) / MathF.Max(runtime * FramesPerSecond, 0.01f);
        return MathF.Max(MathF.Log10(speed), 1f) * distance / FramesPerSecond;
    }

    /// <summary>A direction between two others, along the shorter arc.</summary>
    internal static Vector3 InterpolateOnArc(Vector3 from, Vector3 to, float fraction)
    {
        (float startLength, float endLength) = (from.Length(), to.Length());
        if (startLength < 1e-5f || endLength < 1e-5f) return Vector3.Lerp(from, to, fraction);
        Quaternion rotation = Quaternion.Slerp(Quaternion.Identity, Turn.Between(from, to), fraction);
        return Vector3.Transform(from / startLength, rotation) * (startLength + (endLength - startLength) * fraction);
    }
}
