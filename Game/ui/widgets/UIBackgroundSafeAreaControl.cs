using System.Numerics;

namespace Plumefrolic;

/// <summary>Enlarges a background until it covers the whole screen, whatever its width.</summary>
public sealed class UIBackgroundSafeAreaControl : Component
{
    UIRect Screen => (UIRect)Transform.Parent!;

    protected override void OnEnabled()
    {
        Screen.Resized += Cover;
        Cover();
    }

    protected override void OnDisabled() => Screen.Resized -= Cover;

    void Cover()
    {
        Vector2 fraction = Screen.Size / Rect.Size;
        Transform.LocalScale = new Vector3(MathF.Max(1f, MathF.Max(fraction.X, fraction.Y)));
    }
}
