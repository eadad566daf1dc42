using System.Numerics;

namespace Plumefrolic;

/// <summary>One reel: three pieces of clothing are seen, and the one in the middle counts.</summary>
public sealed class UI_CostumeReel : Component
{
    const float SpinStepDuration = 1f / 30f;
    const float IdleStepDuration = 17f / 30f;

    /// <summary>The distance between two pieces on the reel.</summary>
    const float PieceDistance = 94f;

    public UIRect m_Belt;

    /// <summary>The first one waits above the window.</summary>
    public UIRankFrame[] m_Frames;
    public Image[] m_Pieces;

    IReadOnlyList<int> pieceIds = [];
    int topIndex;

    /// <summary>The time in which the reel moves by one piece; null while it stands still.</summary>
    float? stepDuration;
    float time;

    /// <param name="resultId">The result; 0 before a draw, when the reel only shows what is possible.</param>
    public void Fill(IReadOnlyList<int> costumeIds, int resultId)
    {
        pieceIds = costumeIds;
        if (resultId > 0) StopAt(resultId);
        else StartMoving(IdleStepDuration);
    }

    public void Spin() => StartMoving(SpinStepDuration);

    void StartMoving(float duration)
    {
        (stepDuration, time) = (pieceIds.Count > 1 ? duration : null, 0f);
        Show();
    }

    public void StopAt(int piece)
    {
        stepDuration = null;
        for (int i = 0; i < pieceIds.Count; i++)
            if (pieceIds[i] == piece) topIndex = (i + pieceIds.Count - 1) % pieceIds.Count;
        Show();
    }

    protected override void OnFrame()
    {
        if (stepDuration is not { } step) return;
        time += Clock.Delta;
        if (time >= step)
        {
            for (; time >= step; time -= step) topIndex = (topIndex + pieceIds.Count - 1) % pieceIds.Count;
            Show();
        }
        m_Belt.Shift = new Vector2(0f, -PieceDistance * time / step);
    }

    void Show()
    {
        m_Belt.Shift = Vector2.Zero;
        m_Frames[0].Object.Active = stepDuration is not null;
        for (int i = 0; i < m_Frames.Length && pieceIds.Count > 0; i++)
        {
            ItemData item = Items.GetItem(pieceIds[(topIndex + i + pieceIds.Count - 1) % pieceIds.Count]);
            m_Frames[i].Show((int)item.rank);
            UIUtil.ChangeSprite("Icons/", item.path, m_Pieces[i]);
        }
    }
}
