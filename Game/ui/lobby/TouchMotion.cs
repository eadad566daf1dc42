namespace Plumefrolic;

/// <summary>
/// The player's hands on the scene behind a menu: dragging turns the golfer, the wheel looks closer, and whoever is touched reacts.
/// </summary>
public sealed class TouchMotion : Component, IPointerClick, IDragBegin, IDrag, IScroll
{
    public const float DegreesPerUnit = 0.5f;
    const float ZoomPerWheelTurn = 0.2f;

    public bool m_bEnableZoom;

    public UIEvent GolferTouched = new();

    public void OnPointerClick(PointerEvent pointer)
    {
        if (LobbyStage.Current is not { } stage) return;
        if (stage.IsCaddieAt(pointer.Position)) stage.GreetCaddie();
        else if (stage.IsGolferAt(pointer.Position)) GolferTouched.Raise();
    }

    /// <summary>Who turns a golfer doesn't mean to greet it.</summary>
    public void OnDragBegin(PointerEvent pointer) => pointer.Clickable = false;

    public void OnDrag(PointerEvent pointer) => LobbyStage.Current?.TurnGolfer(-pointer.Delta.X / UISpace.Scale * DegreesPerUnit);

    public void OnScroll(PointerEvent pointer)
    {
        if (m_bEnableZoom) LobbyStage.Current?.Zoom(pointer.Scroll * ZoomPerWheelTurn);
    }
}
