using System.Collections;
using System.Numerics;

namespace Plumefrolic;

/// <summary>Shows a hint above a control while it is held.</summary>
/// <param name="control">The owner must release the hint when it is disabled, because it gets no release event then.</param>
/// <param name="hint">Can be shared by several controls.</param>
public sealed class LongPressHint(Component control, UIRect hint)
{
    Routine? opening;

    /// <param name="over">The rectangle above which the hint appears.</param>
    /// <param name="height">The distance between their centres.</param>
    public void Press(UIRect over, float height, float delay)
    {
        hint.Position = over.Point(new Vector3(over.Bounds.Center + new Vector2(0f, height), 0f));
        opening = control.StartRoutine(Open(delay));
    }

    IEnumerator Open(float delay)
    {
        yield return Wait.Seconds(delay);
        hint.Object.Active = true;
    }

    public void Release()
    {
        if (opening is null) return;
        opening.Stop();
        opening = null;
        hint.Object.Active = false;
    }
}
