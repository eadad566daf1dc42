namespace Plumefrolic;

/// <summary>A notice over the lines of the chat, until its time is over.</summary>
public sealed class UI_ChatBarNotice : Component
{
    public Q4Text noticeBarText;

    DateTime endTime;

    public void Init(GameNotice notice)
    {
        endTime = notice.endTime;
        (noticeBarText.Color, noticeBarText.text) = (notice.color, notice.noticeMsg);
    }

    protected override void OnFrame()
    {
        if (ServerClock.GetCurrentTime() > endTime) Chat.UIChat?.ShowAnew(); // the lines take its room
    }
}
