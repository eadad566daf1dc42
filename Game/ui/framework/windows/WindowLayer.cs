using Type = Plumefrolic.UIWindowBase.EnumUIWindowType;

namespace Plumefrolic;

/// <summary>The properties of a layer of windows.</summary>
/// <param name="Canvas">The canvas that contains the layer.</param>
/// <param name="HasBackdrop">Whether the background behind the newest popup is dark.</param>
/// <param name="IsMenuDependency">Whether its popups close along with the menu.</param>
/// <param name="IsExceptionPopup">Whether its popups blur nothing and don't count as open popups.</param>
sealed record WindowLayer(Func<UIManager, UIRect> Canvas, bool HasBackdrop, bool IsMenuDependency, bool IsExceptionPopup)
{
    public static WindowLayer Of(Type type) => type switch
    {
        Type.inMenuPopup or Type.outermostMenuLayer => new(Main, false, true, true),
        Type.menu => new(Main, false, false, false),
        Type.menuPopup => new(Main, true, true, false),
        Type.video => new(static ui => ui.VideoCanvasTransform, false, true, true),
        Type.inGameOverlay => new(InGame, true, false, false),
        Type.inGamePopup or Type.backgroundEffectPopup or Type.chatPopup => new(InGame, true, true, false),
        Type.miniPopup => new(InGame, false, false, true),
        Type.instantPopup => new(InGame, false, true, true),
        Type.captureLayer => new(static ui => ui.CaptureCanvasTransform, true, true, false),
        Type.overlayPopup_15 => new(static ui => ui.OverlayCanvasTransform_15, true, true, false),
        Type.systemPopup => new(System, true, false, false),
        Type.waitPopup => new(System, false, false, false),
        Type.episodePopup => new(static ui => ui.EpisodeCanvasTransform, true, true, false),
        _ => throw new ArgumentOutOfRangeException(nameof(type)),
    };

    static UIRect Main(UIManager ui) => ui.MainCanvasTransform;

    static UIRect InGame(UIManager ui) => ui.InGameOverlayCanvasTransform_5;

    static UIRect System(UIManager ui) => ui.SystemCanvasTransform;
}
