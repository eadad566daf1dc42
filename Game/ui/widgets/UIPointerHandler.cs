namespace Plumefrolic;

/// <summary>Shows a label above a control while it is held.</summary>
public sealed class UIPointerHandler : Component, IPointerDown, IPointerUp
{
    /// <summary>The height of the label above the control.</summary>
    const float DistanceAboveControl = 50f;

    public UIPointer m_UIPointer;
    public float m_fDelayTime = 0.5f;
    [TextKey] public string m_tText = "";

    LongPressHint Hint => field ??= new LongPressHint(this, m_UIPointer.Rect);

    public void OnPointerDown(PointerEvent pointer)
    {
        m_UIPointer.SetText(m_tText);
        Hint.Press(Rect, DistanceAboveControl, m_fDelayTime);
    }

    public void OnPointerUp(PointerEvent pointer) => Hint.Release();

    protected override void OnDisabled() => Hint.Release();
}
