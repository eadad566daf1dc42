using System.Numerics;

namespace Plumefrolic;

/// <summary>Shows the golfers' spoken comments on their shots as text.</summary>
public sealed class UIGolferTalk : UIGameBase
{
    const float ShowSeconds = 2.8f;

    /// <summary>The distance from the top of the screen to the usual position.</summary>
    const float TopMargin = 20f;

    public Image m_Face;
    public Q4Text m_Line;

    /// <summary>
    /// The offsets of the text if its usual position is occupied. Further down, there must be room for the large announcements.
    /// </summary>
    static readonly Vector2 BesideName = new(280f, 0f);
    static readonly Vector2 BesideScore = new(212f, 0f);
    static readonly Vector2 BelowPanel = new(0f, -64f);
    static readonly Vector2 BelowHoles = new(0f, -116f);

    /// <summary>A golfer may arrive through the air, so the text moves to the corner, which is only occupied in a recorded round.</summary>
    static readonly Vector2 InCorner = new(-212f, 0f);

    /// <summary>The distance between a golfer's text and a tutorial's text above it.</summary>
    const float Gap = 20f;

    float remaining;
    Vector2? initialPosition;

    static bool IsArrival => CPlayer.IsArrivalShown && CPlayerManager.CurPlayerInstance() is { PlayerState: PLAYERSTATE.PS_INTRO };

    static Vector2 Offset
    {
        get
        {
            if (IsArrival) return Room.IsReplayMode ? InCorner + BelowHoles : InCorner;
            if (Room.IsReplayMode) return IsTopRowTaken ? BelowHoles : BesideName;
            if (Room.m_GameRuleType == eGAME_RULE.STROKE_TEAM) return BesideScore;
            return IsTopRowTaken ? BelowPanel : Vector2.Zero;
        }
    }

    /// <summary>Whether the top row shows a lesson's task, or the golfers who play next.</summary>
    static bool IsTopRowTaken => Room.IsGameTipMode || Hud?.UIInGameCharacterSequance?.IsActive == true;

    /// <param name="recording">The name of the recording. Without the number of the take, it is the key of the text.</param>
    public void Say(eCHAR_TYPE golfer, string recording)
    {
        string textKey = char.IsAsciiDigit(recording[^1]) ? recording[..recording.LastIndexOf('_')] : recording;
        if (!CTextData.HasTextKey(textKey)) return;
        Hud?.GetGameUI<UIMatchTurn>()?.Hide();
        UIUtil.ShowGolferIcon(golfer, m_Face);
        m_Line.TextKey = textKey;
        remaining = ShowSeconds;
        PlaceBelowSpeech();
        IsActive = true;
    }

    /// <summary>
    /// Updates the position, because the golfer may start to aim or a tutorial's text may appear above while the text is visible.
    /// </summary>
    void PlaceBelowSpeech()
    {
        Vector2 point = (initialPosition ??= Rect.AnchoredPosition) + Offset;
        float speechHeight = Quests.SpeechDepth;
        Rect.AnchoredPosition = speechHeight > 0f
            ? point with { Y = MathF.Min(point.Y, initialPosition.Value.Y + TopMargin - speechHeight - Gap) } : point;
    }

    protected override void OnFrame()
    {
        remaining -= Clock.Delta;
        if (remaining <= 0f) IsActive = false;
        else PlaceBelowSpeech();
    }
}
