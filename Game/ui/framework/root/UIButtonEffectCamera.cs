namespace Plumefrolic;

/// <summary>The ring that spreads from the pointer when a button is pressed outside of rounds.</summary>
public sealed class UIButtonEffectCamera : SingletonMono<UIButtonEffectCamera>
{
    /// <summary>Larger controls are areas of the screen, and not buttons.</summary>
    const float MaxButtonSize = 500f;

    public ClipPlayer effectobject;

    public UIButtonEffectCamera() => m_DontDestroy = false; // it lives as long as the UI

    public void Show(PointerEvent pointer, UIRect button)
    {
        if (button.Size.X >= MaxButtonSize || button.Size.Y >= MaxButtonSize || CEngine.Instance?.IsInGameState() == true) return;
        effectobject.Object.Active = true;
        effectobject.Rect.AnchoredPosition = pointer.GetPositionIn(Rect) - Rect.Bounds.Center;
        effectobject.Play("TOUCH_SHOW");
    }
}
