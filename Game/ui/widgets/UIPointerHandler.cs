using System.Collections;
using System.Numerics;

namespace Plumefrolic;

/// <summary>Shows a label above a control that is held for a while.</summary>
public sealed class UIPointerHandler : Component, IPointerDown, IPointerUp
{
    /// <summary>How high the label lies over the control.</summary>
    const float Above = 50f;

    public UIPointer m_UIPointer;
    public float m_fDelayTime = 0.5f;
    [TextKey] public string m_tText = "";

    Routine? infoWindow;

    public void OnPointerDown(PointerEvent pointer)
    {
        m_UIPointer.Rect.Position = Rect.Point(new Vector3(Rect.Bounds.Center + new Vector2(0f, Above), 0f));
        m_UIPointer.SetText(m_tText);
        infoWindow = StartRoutine(ShowLater());
    }

    public void OnPointerUp(PointerEvent pointer)
    {
        infoWindow?.Stop();
        m_UIPointer.Object.Active = false;
    }

    /// <summary>A control that goes while it is held hears of no release.</summary>
    protected override void OnDisabled() => m_UIPointer.Object.Active = false;

    IEnumerator ShowLater()
    {
        yield return Wait.Seconds(m_fDelayTime);
        m_UIPointer.Object.Active = true;
    }
}
