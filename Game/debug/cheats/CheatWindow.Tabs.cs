using System.Numerics;

namespace Plumefrolic;

/// <content>The window's tabs: the commands, their parameters or the log in a small window, or everything on the full screen.</content>
public sealed partial class CheatWindow
{
    /// <summary>The heights of the title bar and of the bottom bar with the run button, and the margin around the parts.</summary>
    const float TitleBarHeight = 54f, BottomBarHeight = 62f, Margin = 10f;

    /// <summary>The width of the title bar that always stays on the screen.</summary>
    const float MinVisibleWidth = 120f;

    /// <summary>The log's share of the height when everything is shown.</summary>
    const float LogHeightFraction = 0.4f;

    static readonly Vector2 SmallWindowSize = new(550f, 400f);

    public UIRect m_Window;
    public UIRect m_CheatCommand;
    public UIRect m_CheatParam;
    public UIRect m_ConsoleObject;
    public UITabs m_Tabs;
    public Slider m_AlphaSlider;

    /// <summary>Expands the log over the commands.</summary>
    public Q4Toggle m_ConsoleExpandToggle;

    TABSTATE m_eTabState = TABSTATE.FULLSCREEN;

    public enum TABSTATE
    {
        COMMAND,
        PARAMETER,
        CONSOLE,
        FULLSCREEN,
    }

    public void OnClickTab(int tab) => SetTabState((TABSTATE)tab);

    /// <summary>The window keeps its position when it changes between two small tabs.</summary>
    public void SetTabState(TABSTATE tab)
    {
        bool isFullScreen = tab == TABSTATE.FULLSCREEN;
        if (isFullScreen) m_Window.Fill();
        else if (m_eTabState == TABSTATE.FULLSCREEN)
            (m_Window.AnchorMin, m_Window.AnchorMax, m_Window.SizeDelta, m_Window.AnchoredPosition) =
                (Vector2.One, Vector2.One, SmallWindowSize, Vector2.Zero);
        m_eTabState = tab;
        m_Tabs.Current = (int)tab;
        m_CheatCommand.Object.Active = isFullScreen || tab == TABSTATE.COMMAND;
        m_CheatParam.Object.Active = isFullScreen || tab == TABSTATE.PARAMETER;
        m_ConsoleObject.Object.Active = isFullScreen || tab == TABSTATE.CONSOLE;
        m_ConsoleExpandToggle.Object.Active = isFullScreen;
        m_ConsoleExpandToggle.SetQuietly(false);
        PlacePart(m_CheatCommand, new Vector2(0f, isFullScreen ? LogHeightFraction : 0f), new Vector2(isFullScreen ? 0.5f : 1f, 1f));
        PlacePart(m_CheatParam, isFullScreen ? new Vector2(0.5f, LogHeightFraction) : Vector2.Zero, Vector2.One);
        OpenConsole(false);
    }

    public void OpenConsole(bool isOpen) =>
        PlacePart(m_ConsoleObject, Vector2.Zero, new Vector2(1f, isOpen || m_eTabState != TABSTATE.FULLSCREEN ? 1f : LogHeightFraction));

    /// <summary>Places a part between two corners, given as fractions of the window without its title bar and bottom bar.</summary>
    static void PlacePart(UIRect part, Vector2 lowerLeft, Vector2 upperRight)
    {
        (part.AnchorMin, part.AnchorMax) = (lowerLeft, upperRight);
        part.OffsetMin = new Vector2(Margin, lowerLeft.Y == 0f ? BottomBarHeight : Margin);
        part.OffsetMax = new Vector2(-Margin, upperRight.Y == 1f ? -TitleBarHeight : 0f);
    }

    public void ChangeAlpha(float alpha) => m_Window.Object.GetOrAdd<UIGroup>().Alpha = alpha;

    public void OnDrag(PointerEvent pointer)
    {
        Vector2 point = m_Window.AnchoredPosition + new Vector2(pointer.Delta.X, -pointer.Delta.Y) / UISpace.Scale, screen = Rect.Size;
        m_Window.AnchoredPosition =
            new Vector2(Math.Clamp(point.X, MinVisibleWidth - screen.X, m_Window.Size.X - MinVisibleWidth),
                Math.Clamp(point.Y, TitleBarHeight - screen.Y, 0f));
    }
}
