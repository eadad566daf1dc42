using System.Collections;
using System.Numerics;

namespace Plumefrolic;

/// <summary>Shows something over a control that is held for a while.</summary>
/// <param name="control">Its owner lets go of the hint when it goes itself: it hears of no release then.</param>
/// <param name="hint">May belong to several controls.</param>
public sealed class HeldHint(Component control, UIRect hint)
{
    Routine? opening;

    /// <param name="over">The rectangle above which it lies.</param>
    /// <param name="height">From middle to middle.</param>
    public void Press(UIRect over, float height, float patience)
    {
        hint.Position = over.Point(new Vector3(over.Bounds.Center + new Vector2(0f, height), 0f));
        opening = control.StartRoutine(Open(patience));
    }

    IEnumerator Open(float patience)
    {
        yield return Wait.Seconds(patience);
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
