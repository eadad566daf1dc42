namespace Plumefrolic;

/// <summary>How long today's prize for the days in a row still waits, on the lobby's way to it.</summary>
public sealed class UI_LoginDaysTime : Component
{
    public SceneObject m_Time;
    public Q4Text m_Left;

    SecondHand clock;

    protected override void OnFrame()
    {
        if (!clock.Ticks()) return;
        m_Time.Active = ContinueLoginEventManager.Instance.CheckReceive();
        m_Left.text = ServerClock.GetRemainTimeString(ServerClock.GetResetTime(eTIME_RESET_CONTENT.DAILY_LOGIN), eTIME_FORMAT.TIME_EVENT);
    }
}
