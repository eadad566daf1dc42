using System.Numerics;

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
        Show(pointer.GetPositionIn(Rect) - Rect.Bounds.Center);
    }

    /// <summary>Shows the ring in the middle of something that is pressed by itself.</summary>
    public void Show(UIRect target) => Show(UIMoneySkillEffect.GetCenterOnLayer(target, Rect));

    void Show(Vector2 position)
    {
        effectobject.Object.Active = true;
        effectobject.Rect.AnchoredPosition = position;
        effectobject.Play("TOUCH_SHOW");
    }
}
