namespace Plumefrolic;

/// <summary>What golfers say about their shots, for those who don't hear it.</summary>
public sealed class UIGolferTalk : UIGameBase
{
    const float ShowSeconds = 2.8f;

    public Image m_Face;
    public Q4Text m_Line;

    /// <summary>How far below the top row a line appears when something else stands there.</summary>
    const float BelowPanel = 64f;
    const float BelowHoles = 116f;

    float remaining;
    float? home;

    static float Shift => Room.IsReplayMode ? BelowHoles : IsTopRowTaken ? BelowPanel : 0f;

    /// <summary>By a lesson's task, a score of sides, or the golfers who play next.</summary>
    static bool IsTopRowTaken => Room.IsGameTipMode || Room.m_GameRuleType == eGAME_RULE.STROKE_TEAM
        || Hud?.UIInGameCharacterSequance?.IsActive == true || Hud?.GetGameUI<UI_TagTurnInfo>()?.IsActive == true;

    /// <param name="recording">Its name, which but for the number of the take is also the key of its text.</param>
    public void Say(eCHAR_TYPE golfer, string recording)
    {
        string line = char.IsAsciiDigit(recording[^1]) ? recording[..recording.LastIndexOf('_')] : recording;
        if (!CTextData.HasTextKey(line)) return;
        Hud?.GetGameUI<UIMatchTurn>()?.Hide();
        UIUtil.ShowGolferIcon(golfer, m_Face);
        m_Line.TextKey = line;
        remaining = ShowSeconds;
        home ??= Rect.AnchoredPosition.Y;
        Rect.AnchoredPosition = Rect.AnchoredPosition with { Y = home.Value - Shift };
        IsActive = true;
    }

    protected override void OnFrame()
    {
        remaining -= Clock.Delta;
        if (remaining <= 0f) IsActive = false;
    }
}
