namespace Plumefrolic;

/// <summary>One reel: three pieces of clothing are seen, and the one in the middle counts.</summary>
public sealed class UI_CostumeReel : Component
{
    const int Seen = 3;
    const float StepSeconds = 1f / 30f;

    public UIRankFrame[] m_Frames;
    public Image[] m_Pieces;

    IReadOnlyList<int> pieces = [];
    int first;
    bool turns;
    float time;

    /// <param name="middle">0 for whatever the reel has stopped at.</param>
    public void Fill(IReadOnlyList<int> group, int middle)
    {
        (pieces, turns) = (group, false);
        if (middle > 0) StopAt(middle);
        else Show();
    }

    public void Turn() => (turns, time) = (pieces.Count > 0, 0f);

    public void StopAt(int piece)
    {
        turns = false;
        for (int i = 0; i < pieces.Count; i++)
            if (pieces[i] == piece) first = (i + pieces.Count - 1) % pieces.Count;
        Show();
    }

    protected override void OnFrame()
    {
        if (!turns) return;
        time += Clock.Delta;
        if (time < StepSeconds) return;
        for (; time >= StepSeconds; time -= StepSeconds) first = (first + pieces.Count - 1) % pieces.Count;
        Show();
    }

    void Show()
    {
        for (int i = 0; i < Seen && pieces.Count > 0; i++)
        {
            ItemData item = ItemManager.Instance.GetItem(pieces[(first + i) % pieces.Count]);
            m_Frames[i].Show((int)item.rank);
            UIUtil.ChangeSprite("Icons/", item.path, m_Pieces[i]);
        }
    }
}
