using System.Numerics;

namespace Plumefrolic;

/// <summary>
/// The root of the whole user interface: the canvases that contain all windows, the gestures that the game itself handles, and the named
/// reasons for which input is blocked.
/// </summary>
public sealed partial class UIManager : SingletonMono<UIManager>
{
    public static readonly Vector2 REFERENCE_RESOLUTION = new(1138f, 640f);

    public UIRect m_pMainCanvasTransform;
    public UIRect m_pEpisodeCanvasTransform;
    public UIRect m_pVideoCanvasTransform;
    public UIRect m_pInGameOverlayCanvasTransform_5;
    public UIRect m_pOverlayCanvasTransform_15;
    public UIRect m_pCaptureCanvasTransform;
    public UIRect m_pSystemCanvasTransform;

    readonly List<UIRect> variableTransformList = [];

    public Transform UIRootTransform => Transform;

    public UIRect MainCanvasTransform => m_pMainCanvasTransform;

    public UIRect EpisodeCanvasTransform => m_pEpisodeCanvasTransform;

    public UIRect VideoCanvasTransform => m_pVideoCanvasTransform;

    public UIRect InGameOverlayCanvasTransform_5 => m_pInGameOverlayCanvasTransform_5;

    public UIRect OverlayCanvasTransform_15 => m_pOverlayCanvasTransform_15;

    public UIRect CaptureCanvasTransform => m_pCaptureCanvasTransform;

    public UIRect SystemCanvasTransform => m_pSystemCanvasTransform;

    public UICanvas MainCanvas => m_pMainCanvasTransform.Object.Get<UICanvas>()!;

    public UIFadeInOut? FadeInOut { get; private set; }

    public UIMenuBlur? MenuBlur { get; private set; }

    public static Vector2 ReferenceResolution => UISpace.DesignSize;

    /// <summary>Returns the top window layer of the canvas that contains an element.</summary>
    public UIWindowBase.EnumUIWindowType FindCanvasLayerOfUITransform(Transform element)
    {
        for (Transform? ancestor = element; ancestor is not null; ancestor = ancestor.Parent)
        {
            if (ReferenceEquals(ancestor, m_pInGameOverlayCanvasTransform_5)) return UIWindowBase.EnumUIWindowType.instantPopup;
            if (ReferenceEquals(ancestor, m_pCaptureCanvasTransform)) return UIWindowBase.EnumUIWindowType.captureLayer;
            if (ReferenceEquals(ancestor, m_pOverlayCanvasTransform_15)) return UIWindowBase.EnumUIWindowType.overlayPopup_15;
            if (ReferenceEquals(ancestor, m_pSystemCanvasTransform)) return UIWindowBase.EnumUIWindowType.systemPopup;
            if (ReferenceEquals(ancestor, m_pEpisodeCanvasTransform)) return UIWindowBase.EnumUIWindowType.episodePopup;
        }
        return UIWindowBase.EnumUIWindowType.outermostMenuLayer;
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        foreach (UIRect canvas in (ReadOnlySpan<UIRect>)[m_pMainCanvasTransform,
            m_pInGameOverlayCanvasTransform_5, m_pOverlayCanvasTransform_15])
            if (canvas.Object.Get<UIGroup>() is { } group) touchBlockableCanvasGroupList.Add(group);
        MenuBlur = Object.GetInChildren<UIMenuBlur>(includeHidden: true);
        FadeInOut = Object.GetInChildren<UIFadeInOut>(includeHidden: true);
    }

    protected override void OnFrame() => ReadGestures();

    public float GetUIWidth() => m_pMainCanvasTransform.Size.X;

    public float GetUIHeight() => m_pMainCanvasTransform.Size.Y;

    public static float GetUIScale() => UISpace.Scale;

    /// <summary>The scale of the interface; below 1 on screens narrower than the design.</summary>
    public static float GetUIReferenceScale() =>
        Math.Min(1f, Screen.Width / ReferenceResolution.X / (Screen.Height / ReferenceResolution.Y));

    /// <summary>Registers a node that avoids the screen's notches. On a desktop it fills its canvas.</summary>
    public void AddVariableTransform(UIRect node)
    {
        variableTransformList.Add(node);
        node.Fill();
    }

    /// <summary>
    /// Converts a point in the world to a position on a canvas, relative to its centre; z is the distance in front of the camera.
    /// </summary>
    public Vector3 GetUIScreenPoint3D(Vector3 worldPoint, UIRect? canvas = null, Camera? camera = null)
    {
        camera ??= Camera.All.Count > 0 ? Camera.All[^1] : null;
        if (camera is null) return Vector3.Zero;
        Vector2 size = canvas?.Size ?? m_pMainCanvasTransform.Size;
        Vector3 screen = camera.WorldToScreen(worldPoint);
        return new Vector3(size.X * (screen.X / Screen.Width - 0.5f), size.Y * (0.5f - screen.Y / Screen.Height), screen.Z);
    }

    public Vector2 GetUIScreenPoint(Vector3 worldPoint, Camera? camera = null)
    {
        Vector3 point = GetUIScreenPoint3D(worldPoint, null, camera);
        return new Vector2(point.X, point.Y);
    }
}
