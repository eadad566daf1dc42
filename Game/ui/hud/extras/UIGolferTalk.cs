namespace Plumefrolic;

/// <summary>What golfers say about their shots, for those who don't hear it.</summary>
public sealed class UIGolferTalk : UIGameBase
{
    const float ShowSeconds = 2.8f;

    public Image m_Face;
    public Q4Text m_Line;

    float remaining;

    /// <param name="line">The recording's name, which is also the key of its text.</param>
    public void Say(eCHAR_TYPE golfer, string line)
    {
        if (!CTextData.HasTextKey(line)) return;
        UIUtil.ShowGolferIcon(golfer, m_Face);
        m_Line.TextKey = line;
        remaining = ShowSeconds;
        IsActive = true;
    }

    protected override void OnFrame()
    {
        remaining -= Clock.Delta;
        if (remaining <= 0f) IsActive = false;
    }
}
