namespace Plumefrolic;

/// <summary>A notice above the chat messages, until its time is over.</summary>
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
        if (ServerClock.GetCurrentTime() > endTime) Chat.UIChat?.RefreshLines(); // the messages take its place
    }
}
