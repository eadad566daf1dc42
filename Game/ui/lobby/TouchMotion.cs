namespace Plumefrolic;

/// <summary>Lets the player turn the golfer in front of a menu by dragging, and look closer with the wheel.</summary>
public sealed class TouchMotion : Component, IDragBegin, IDrag, IScroll
{
    const float DegreesPerUnit = 0.5f;
    const float ZoomPerWheelTurn = 0.2f;

    public bool m_bEnableZoom;

    /// <summary>Who turns a golfer doesn't mean to greet it.</summary>
    public void OnDragBegin(PointerEvent pointer) => pointer.Clickable = false;

    public void OnDrag(PointerEvent pointer) => LobbyStage.Current?.TurnGolfer(-pointer.Delta.X / UISpace.Scale * DegreesPerUnit);

    public void OnScroll(PointerEvent pointer)
    {
        if (m_bEnableZoom) LobbyStage.Current?.Zoom(pointer.Scroll * ZoomPerWheelTurn);
    }
}
