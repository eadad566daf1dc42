using System.Numerics;

namespace Plumefrolic;

/// <summary>A tour of the gear book. It scrolls the list to what each page explains, and restores its position at the end.</summary>
public sealed class UI_GachaGearSetTip : Component, IPaged
{
    /// <summary>The area that each page highlights. The last page explains gear without a set.</summary>
    public UIRect[] m_Page;

    public Q4Text m_Text;
    public UIRect m_Card;
    public SceneObject m_Prev;
    public SceneObject m_Next;
    public SceneObject m_Done;

    InfinityScrollView list;
    float originalPos;

    /// <summary>The position of the first gear without a set in the list; null if there is none.</summary>
    float? firstETCPos;

    public int CurIndex { get; private set; }

    public int MaxIndex => m_Page.Length - (firstETCPos is null ? 2 : 1);

    /// <param name="firstETC">The index of the first entry without a set; -1 if there is none.</param>
    public void Init(InfinityScrollView scrollView, int firstETC)
    {
        (list, originalPos) = (scrollView, scrollView.ScrollPosition);
        firstETCPos = firstETC < 0 ? null : list.GetEntryCenter(firstETC) - list.m_CellTemplates[1].Rect.Size.Y / 2f;
        list.Scroll.Speed = Vector2.Zero;
        Object.Active = true;
        TurnTo(0);
    }

    public void TurnTo(int index)
    {
        CurIndex = index;
        float? highlightTop = index == m_Page.Length - 1 ? firstETCPos : null;
        list.ScrollPosition = highlightTop ?? 0f;
        if (highlightTop is { } top) StartHighlightAt(top - list.ScrollPosition);
        for (int i = 0; i < m_Page.Length; i++) m_Page[i].Object.Active = i == index;
        PlaceTextCard(isAbove: highlightTop is not null);
        m_Text.TextKey = $"GEAR_BOOK_TIP_{index + 1}";
        m_Prev.Active = index > 0;
        m_Done.Active = index == MaxIndex;
        m_Next.Active = !m_Done.Active;
    }

    /// <summary>Starts the highlight where such gear starts, because the list may be too short to scroll it to the top.</summary>
    void StartHighlightAt(float top)
    {
        UIRect highlight = m_Page[^1];
        highlight.OffsetMax = highlight.OffsetMax with { Y = -top };
    }

    /// <summary>Moves the text away from the area that it explains.</summary>
    void PlaceTextCard(bool isAbove)
    {
        float margin = MathF.Abs(m_Card.AnchoredPosition.Y);
        m_Card.AnchorMin = m_Card.AnchorMax = new Vector2(0.5f, isAbove ? 1f : 0f);
        m_Card.AnchoredPosition = m_Card.AnchoredPosition with { Y = isAbove ? -margin : margin };
    }

    public void OnClickPrev() => TurnTo(Math.Max(CurIndex - 1, 0));

    public void OnClickNext()
    {
        if (CurIndex < MaxIndex) TurnTo(CurIndex + 1);
        else OnClickClose();
    }

    public void OnClickClose()
    {
        list.ScrollPosition = originalPos;
        Object.Active = false;
    }
}
