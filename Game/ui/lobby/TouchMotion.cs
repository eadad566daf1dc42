namespace Plumefrolic;

/// <summary>
/// Handles the player's input on the scene behind a menu: dragging turns the golfer or caddie, the wheel zooms, and a touch makes them
/// react.
/// </summary>
public sealed class TouchMotion : Component, IPointerClick, IDragBegin, IDrag, IScroll
{
    public const float DegreesPerUnit = 0.5f;

    static readonly TouchMotionOption Everything = new(true, true, true, true);

    /// <summary>For menus in which a touched golfer does something other than greet.</summary>
    public UIEvent GolferTouched = new();

    /// <summary>The same for its caddie.</summary>
    public UIEvent CaddieTouched = new();

    bool turnsCaddie;

    /// <summary>
    /// The options that the table defines for the current menu. Everything is allowed in popups, and in menus without a row.
    /// </summary>
    TouchMotionOption Option => Object.GetInParents<UIMenuBase>() is null || UIWindowManager.Instance is not { } windows ? Everything
        : CZoom.Instance.EnableOption.GetValueOrDefault(windows.CurrentMenu, Everything);

    public void OnPointerClick(PointerEvent pointer)
    {
        if (LobbyStage.Current is not { } stage) return;
        if (stage.IsCaddieAt(pointer.Position))
        {
            if (!Option.ENABLE_CADDIE_MOVESET) return;
            if (CaddieTouched.HasListeners) CaddieTouched.Raise();
            else stage.GreetCaddie();
        }
        else if (stage.IsGolferAt(pointer.Position) && Option.ENABLE_MOVESET)
        {
            if (GolferTouched.HasListeners) GolferTouched.Raise();
            else stage.Greet();
        }
    }

    /// <summary>Prevents a drag from also counting as a touch.</summary>
    public void OnDragBegin(PointerEvent pointer) =>
        (pointer.Clickable, turnsCaddie) = (false, LobbyStage.Current?.IsCaddieAt(pointer.PressPosition) == true);

    public void OnDrag(PointerEvent pointer)
    {
        if (!Option.ENABLE_TURN || LobbyStage.Current is not { } stage) return;
        float degrees = -pointer.Delta.X / UISpace.Scale * DegreesPerUnit;
        if (turnsCaddie) stage.TurnCaddie(degrees);
        else stage.TurnGolfer(degrees);
    }

    /// <summary>The table defines the length of a pinch for the whole zoom.</summary>
    public void OnScroll(PointerEvent pointer)
    {
        if (!Option.ENABLE_ZOOM || LobbyStage.Current is not { Head: not null } stage
            || CGlobalData.Instance.globalDataValue is not { } values) return;
        stage.Zoom(pointer.Scroll * UIManager.PinchPerWheelStep / values.maxPinchToZoomDepth);
    }
}
