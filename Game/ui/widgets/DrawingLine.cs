using System.Numerics;

namespace Plumefrolic;

/// <summary>A line drawn with the finger, used for the player's signature.</summary>
public sealed class DrawingLine : Component, IPointerDown, IPointerUp, IPointerEnter, IPointerExit, IDrag
{
    public Polyline line;

    /// <summary>Points closer than this to the last one are left out.</summary>
    public float CheckDist = 2f;

    bool mouseDown;
    bool drawing;
    bool m_FirstDraw;

    public Action? DrawCallBack { get; set; }

    public bool HasSign() => line.Points.Count > 1;

    public void OnPointerDown(PointerEvent pointer)
    {
        (drawing, m_FirstDraw, mouseDown) = (true, false, true);
        line.Points.Clear();
        line.Points.Add(pointer.GetPositionIn(Rect));
        DrawCallBack?.Invoke();
    }

    public void OnPointerUp(PointerEvent pointer)
    {
        mouseDown = false;
        DrawCallBack?.Invoke();
    }

    public void OnPointerEnter(PointerEvent pointer) => drawing |= mouseDown;

    public void OnPointerExit(PointerEvent pointer) => drawing &= !mouseDown;

    public void OnDrag(PointerEvent pointer)
    {
        Vector2 point = pointer.GetPositionIn(Rect);
        if (!drawing || !Rect.Bounds.Contains(point)) return;
        if (line.Points.Count > 0 && Vector2.Distance(line.Points[^1], point) <= CheckDist) return;
        line.Points.Add(point);
        if (m_FirstDraw) return;
        m_FirstDraw = true;
        DrawCallBack?.Invoke();
    }
}
