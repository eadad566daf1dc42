using System.Numerics;

namespace Plumefrolic;

/// <summary>One reel: three pieces of clothing are seen, and the one in the middle counts.</summary>
public sealed class UI_CostumeReel : Component
{
    const float TurnSeconds = 1f / 30f;
    const float DriftSeconds = 17f / 30f;

    /// <summary>The distance between two pieces on the reel.</summary>
    const float Pitch = 94f;

    public UIRect m_Belt;

    /// <summary>The first one waits above the window.</summary>
    public UIRankFrame[] m_Frames;
    public Image[] m_Pieces;

    IReadOnlyList<int> pieces = [];
    int first;

    /// <summary>The time in which the reel moves by one piece; null while it stands still.</summary>
    float? stepSeconds;
    float time;

    /// <param name="center">The result; 0 before a draw, when the reel only shows what is possible.</param>
    public void Fill(IReadOnlyList<int> group, int center)
    {
        pieces = group;
        if (center > 0) StopAt(center);
        else Move(DriftSeconds);
    }

    public void Turn() => Move(TurnSeconds);

    void Move(float seconds)
    {
        (stepSeconds, time) = (pieces.Count > 1 ? seconds : null, 0f);
        Show();
    }

    public void StopAt(int piece)
    {
        stepSeconds = null;
        for (int i = 0; i < pieces.Count; i++)
            if (pieces[i] == piece) first = (i + pieces.Count - 1) % pieces.Count;
        Show();
    }

    protected override void OnFrame()
    {
        if (stepSeconds is not { } step) return;
        time += Clock.Delta;
        if (time >= step)
        {
            for (; time >= step; time -= step) first = (first + pieces.Count - 1) % pieces.Count;
            Show();
        }
        m_Belt.Shift = new Vector2(0f, -Pitch * time / step);
    }

    void Show()
    {
        m_Belt.Shift = Vector2.Zero;
        m_Frames[0].Object.Active = stepSeconds is not null;
        for (int i = 0; i < m_Frames.Length && pieces.Count > 0; i++)
        {
            ItemData item = Items.GetItem(pieces[(first + i + pieces.Count - 1) % pieces.Count]);
            m_Frames[i].Show((int)item.rank);
            UIUtil.ChangeSprite("Icons/", item.path, m_Pieces[i]);
        }
    }
}
