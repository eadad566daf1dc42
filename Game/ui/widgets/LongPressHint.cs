using System.Collections;
using System.Numerics;

namespace Plumefrolic;

/// <summary>Shows a hint above a control while it is held.</summary>
/// <param name="control">The owner must release the hint when it is disabled, because it gets no release event then.</param>
/// <param name="hint">Can be shared by several controls.</param>
public sealed class LongPressHint(Component control, UIRect hint)
{
    Routine? openRoutine;

    /// <param name="target">The rectangle above which the hint appears.</param>
    /// <param name="distance">The distance between their centres.</param>
    public void Press(UIRect target, float distance, float delay)
    {
        hint.Position = target.ToWorldPoint(new Vector3(target.Bounds.Center + new Vector2(0f, distance), 0f));
        openRoutine = control.StartRoutine(Open(delay));
    }

    IEnumerator Open(float delay)
    {
        yield return Wait.Seconds(delay);
        hint.Object.Active = true;
    }

    public void Release()
    {
        if (openRoutine is null) return;
        openRoutine.Stop();
        openRoutine = null;
        hint.Object.Active = false;
    }
}
