using System.Numerics;

namespace Plumefrolic;

/// <summary>What golfers say about their shots, for those who don't hear it.</summary>
public sealed class UIGolferTalk : UIGameBase
{
    const float ShowSeconds = 2.8f;

    /// <summary>From the top of the screen to its usual place.</summary>
    const float Top = 20f;

    public Image m_Face;
    public Q4Text m_Line;

    /// <summary>
    /// How far from its place a line appears when something else stands there: the big words need the room farther below.
    /// </summary>
    static readonly Vector2 BesideName = new(280f, 0f);
    static readonly Vector2 BesideScore = new(212f, 0f);
    static readonly Vector2 BelowPanel = new(0f, -64f);
    static readonly Vector2 BelowHoles = new(0f, -116f);

    /// <summary>Who arrives may come through the air, and only a recorded round has something else on the screen.</summary>
    static readonly Vector2 InCorner = new(-212f, 0f);

    /// <summary>Between a golfer's line and an explanation above it.</summary>
    const float Gap = 20f;

    float remaining;
    Vector2? home;

    static bool IsArrival => CPlayer.IsArrivalSeen && CPlayerManager.CurPlayerInstance() is { PlayerState: PLAYERSTATE.PS_INTRO };

    static Vector2 Shift => IsArrival ? Room.IsReplayMode ? InCorner + BelowHoles : InCorner
        : Room.IsReplayMode ? IsTopRowTaken ? BelowHoles : BesideName
        : Room.m_GameRuleType == eGAME_RULE.STROKE_TEAM ? BesideScore
        : IsTopRowTaken ? BelowPanel : Vector2.Zero;

    /// <summary>By a lesson's task, or the golfers who play next.</summary>
    static bool IsTopRowTaken => Room.IsGameTipMode || Hud?.UIInGameCharacterSequance?.IsActive == true;

    /// <param name="recording">Its name, which but for the number of the take is also the key of its text.</param>
    public void Say(eCHAR_TYPE golfer, string recording)
    {
        string line = char.IsAsciiDigit(recording[^1]) ? recording[..recording.LastIndexOf('_')] : recording;
        if (!CTextData.HasTextKey(line)) return;
        Hud?.GetGameUI<UIMatchTurn>()?.Hide();
        UIUtil.ShowGolferIcon(golfer, m_Face);
        m_Line.TextKey = line;
        remaining = ShowSeconds;
        Settle();
        IsActive = true;
    }

    /// <summary>While a line is still read, the golfer may take its stance, and an explanation may appear above.</summary>
    void Settle()
    {
        Vector2 place = (home ??= Rect.AnchoredPosition) + Shift;
        float depth = Quests.SpokenDepth;
        Rect.AnchoredPosition = depth > 0f ? place with { Y = MathF.Min(place.Y, home.Value.Y + Top - depth - Gap) } : place;
    }

    protected override void OnFrame()
    {
        remaining -= Clock.Delta;
        if (remaining <= 0f) IsActive = false;
        else Settle();
    }
}
