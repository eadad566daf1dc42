namespace Plumefrolic;

/// <summary>
/// The text on the lobby's entry to the consecutive login days: their state, or how long today's prize is still available.
/// </summary>
public sealed class UI_LoginDaysTime : Component
{
    public Q4Text mContinueLoginAlramText;

    SecondTicker ticker;

    protected override void OnFrame()
    {
        if (ticker.HasTicked()) mContinueLoginAlramText.text = GetText();
    }

    static string GetText() => LoginStreak.IsAllCleared() ? CTextData.GetText("LOGIN_TRACK_DONE")
        : LoginStreak.CurrentReceivedCharacter == eCHAR_TYPE.NONE ? CTextData.GetText("CONTINUE_LOGIN_MESSAGE_8")
        : LoginStreak.CheckCutContinue() ? CTextData.GetText("CONTINUE_LOGIN_MESSAGE_7")
        : ServerClock.GetRemainTimeString(ServerClock.GetResetTime(eTIME_RESET_CONTENT.DAILY_LOGIN), eTIME_FORMAT.TIME_EVENT);
}
