using System.Numerics;

namespace Plumefrolic;

/// <summary>A way to look at the round. While it is current, touches on the course reach it.</summary>
public abstract class CameraBaseState : State
{
    /// <summary>The speeds with which fingers move a view were found at so many pictures a second, and are the same at any other.</summary>
    const float PicturesPerSecond = 30f;

    protected static CPlayer? Golfer => CPlayerManager.CurPlayerInstance();

    protected static UIInGame? Hud => UIWindowManager.Instance?.InGame;

    /// <summary>The moves of somebody else's view come by message: own touches must not disturb them.</summary>
    protected static bool IsOnlyWatching => CameraManager.IsObserverMode && CEngine.Instance!.m_bUsePlayerAction;

    /// <summary>Metres from the eye at which the picture begins.</summary>
    internal virtual float Near => 1f;

    public override void OnEnter(State? oldState)
    {
        base.OnEnter(oldState);
        if (UIManager.Instance is { } touches)
        {
            touches.TouchOnDragCallback += TouchDrag;
            touches.TouchOnDrag2Callback += TouchDrag2;
            touches.TouchOnUpCallback += TouchUp;
            touches.TouchOnClickCallback += TouchClick;
            touches.TouchOnPinchCallback += TouchPinch;
        }
    }

    public override void OnExit(State? newState)
    {
        base.OnExit(newState);
        if (!ReferenceEquals(newState, this)) TouchUp(); // the fingers may still be down, but move something else from now on
        if (UIManager.Instance is not { } touches) return;
        touches.TouchOnDragCallback -= TouchDrag;
        touches.TouchOnDrag2Callback -= TouchDrag2;
        touches.TouchOnUpCallback -= TouchUp;
        touches.TouchOnClickCallback -= TouchClick;
        touches.TouchOnPinchCallback -= TouchPinch;
    }

    public void Restart()
    {
        OnExit(this);
        OnEnter(this);
    }

    /// <param name="delta">The finger's place before less its present one, in pixels.</param>
    protected virtual void TouchDrag(Vector2 delta) { }

    protected virtual void TouchDrag2(Vector2 delta, Vector2 delta2) { }

    protected virtual void TouchPinch(float delta) { }

    protected virtual void TouchClick(Vector2 position) { }

    protected virtual void TouchUp() { }

    /// <summary>A key turns the aim as a finger does: the view follows it, and <see cref="EndTurn"/> lets it go.</summary>
    public virtual void TurnAim(float degrees) => Target.Instance?.RotateTarget(degrees);

    public void EndTurn() => TouchUp();

    /// <summary>The others see where the golfer aims now, and with which club.</summary>
    public virtual void TellAim() { }

    /// <summary>Somebody else's aim is still seen to move, and he does the next thing already: that begins where he has aimed.</summary>
    public virtual void FinishObserved() { }

    /// <summary>
    /// How far fingers have moved a view: fast ones reach farther. The same way over the screen counts the same on any screen, and however
    /// many pictures it is cut into.
    /// </summary>
    protected static float Swipe(float pixels, float runtime)
    {
        float way = pixels / UISpace.Scale;
        float pace = MathF.Abs(way) / MathF.Max(runtime * PicturesPerSecond, 0.01f);
        return MathF.Max(MathF.Log10(pace), 1f) * way / PicturesPerSecond;
    }

    /// <summary>Between two directions, along the shorter arc.</summary>
    internal static Vector3 Arc(Vector3 from, Vector3 to, float share)
    {
        (float length, float other) = (from.Length(), to.Length());
        if (length < 1e-5f || other < 1e-5f) return Vector3.Lerp(from, to, share);
        Quaternion turn = Quaternion.Slerp(Quaternion.Identity, Turn.Between(from, to), share);
        return Vector3.Transform(from / length, turn) * (length + (other - length) * share);
    }
}
