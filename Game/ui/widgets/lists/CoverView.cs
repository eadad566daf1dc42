using System.Collections;
using System.Numerics;

namespace Plumefrolic;

/// <summary>
/// Cards on a rotating ring. The one in front is large and clear, and those at the sides are smaller and paler. The last card is followed
/// by the first.
/// </summary>
public sealed class CoverView : Component, IDragBegin, IDrag, IDragEnd
{
    /// <summary>The scale of the cards at the sides.</summary>
    const float SideScale = 0.6f;

    const float MinCoastSpeed = 0.3f;

    /// <summary>The template of the cards.</summary>
    public SceneObject m_CellTemplate;

    /// <summary>The number of cards on the front half of the ring.</summary>
    public int m_ViewCount = 3;

    /// <summary>The radius of the ring.</summary>
    public float m_Dist = 200f;

    /// <summary>The share of the speed that remains one second after a swipe.</summary>
    public float m_DecelerationRate = 0.135f;

    /// <summary>The seconds for a movement to another card, regardless of the distance.</summary>
    public float m_MoveTime = 2f;

    /// <summary>The seconds between two cards during automatic rotation; 0 to disable it.</summary>
    public float m_AutoDelayTime;

    readonly List<InfinityCell> cards = [];
    IReadOnlyList<object[]> entries = [];

    /// <summary>The index of the card in front, with a fraction while the ring rotates.</summary>
    float ringPosition;

    /// <summary>The position in the previous frame of a drag.</summary>
    float lastRingPosition;
    int frontIndex;
    float speed;
    float restSeconds;
    bool isDragging;
    bool isSettled = true;
    Routine? movement;

    /// <summary>The card in front.</summary>
    public int GetCurrentIdx() => entries.Count == 0 ? 0 : Wrap((int)MathF.Round(ringPosition));

    /// <summary>The distance of a drag that leads to the next card.</summary>
    float DragDistancePerCard => m_Dist * MathF.Sin(MathF.PI / Math.Max(m_ViewCount - 1, 1));

    int Wrap(int index) => (index % entries.Count + entries.Count) % entries.Count;

    public void Show<T>(IReadOnlyList<T> newEntries) where T : notnull
    {
        entries = [.. newEntries.Select(static entry => new object[] { entry })];
        (ringPosition, frontIndex, speed, isSettled) = (0f, -1, 0f, true);
        movement?.Stop();
        m_CellTemplate.Active = false;
        int cardCount = Math.Min(m_ViewCount, entries.Count);
        for (; cards.Count > cardCount; cards.RemoveAt(cardCount)) cards[cardCount].Object.Destroy();
        foreach (InfinityCell card in cards) card.Index = -1;
        while (cards.Count < cardCount) cards.Add(m_CellTemplate.Copy(Transform).Get<InfinityCell>()!);
        if (cardCount > 0) PlaceCards();
    }

    /// <summary>Turns to a card in the shorter direction.</summary>
    public void MoveIndex(int idx)
    {
        if (entries.Count == 0) return;
        float distance = idx - ringPosition;
        distance -= MathF.Round(distance / entries.Count) * entries.Count;
        (speed, isSettled) = (0f, true);
        movement?.Stop();
        movement = StartRoutine(TurnRing(ringPosition, distance));
    }

    IEnumerator TurnRing(float start, float distance)
    {
        for (float time = 0f; time < m_MoveTime;)
        {
            time += Clock.Delta;
            ringPosition = start + distance * MathF.Min(time / m_MoveTime, 1f);
            PlaceCards();
            yield return null;
        }
        ringPosition = GetCurrentIdx();
    }

    /// <summary>Places the cards. Each keeps its entry as long as this is visible.</summary>
    void PlaceCards()
    {
        int first = (int)MathF.Ceiling(ringPosition - cards.Count / 2f);
        for (int i = 0; i < cards.Count; i++)
        {
            int slot = first + i, index = Wrap(slot);
            InfinityCell card = cards[(slot % cards.Count + cards.Count) % cards.Count];
            if (card.Index != index)
            {
                card.Index = index;
                card.SetData(entries[index]);
                card.Object.Active = true;
            }
            float cardAngle = (slot - ringPosition) * MathF.PI / Math.Max(m_ViewCount - 1, 1);
            float nearness = MathF.Max(MathF.Cos(cardAngle), 0f);
            card.Rect.AnchoredPosition = new Vector2(MathF.Sin(cardAngle) * m_Dist, 0f);
            card.Transform.LocalScale = new Vector3(SideScale + (1f - SideScale) * nearness);
            card.Object.GetOrAdd<UIGroup>().Alpha = nearness;
            card.OnNormalize(cardAngle / MathF.PI + 0.5f, Vector2.Zero);
        }
        SortCards();
    }

    /// <summary>Sorts the cards so that the one in front is drawn last.</summary>
    void SortCards()
    {
        if (frontIndex == GetCurrentIdx()) return;
        frontIndex = GetCurrentIdx();
        for (int distance = cards.Count / 2; distance >= 0; distance--)
            foreach (InfinityCell card in cards)
                if (Math.Abs(GetDistanceToFront(card.Index)) == distance) card.Transform.MoveToFront();
    }

    int GetDistanceToFront(int index)
    {
        int distance = Wrap(index - frontIndex);
        return distance > entries.Count / 2 ? distance - entries.Count : distance;
    }

    protected override void OnFrame()
    {
        if (entries.Count == 0) return;
        if (isDragging) TrackDragSpeed();
        else if (!isSettled) Coast();
        else if (m_AutoDelayTime > 0f && (restSeconds += Clock.Delta) >= m_AutoDelayTime)
        {
            restSeconds = 0f;
            MoveIndex(GetCurrentIdx() + 1);
        }
    }

    /// <summary>Measures the speed of a drag. If the finger stops before it is lifted, the ring stops as well.</summary>
    void TrackDragSpeed()
    {
        if (Clock.RealDelta > 0f)
            speed += ((ringPosition - lastRingPosition) / Clock.RealDelta - speed) * Math.Clamp(Clock.RealDelta * 10f, 0f, 1f);
        lastRingPosition = ringPosition;
    }

    void Coast()
    {
        speed *= MathF.Pow(m_DecelerationRate, Clock.RealDelta);
        ringPosition += speed * Clock.RealDelta;
        PlaceCards();
        if (MathF.Abs(speed) < MinCoastSpeed) MoveIndex(GetCurrentIdx());
    }

    public void OnDragBegin(PointerEvent pointer)
    {
        movement?.Stop();
        (isDragging, isSettled, speed, restSeconds, lastRingPosition) = (true, false, 0f, 0f, ringPosition);
    }

    public void OnDrag(PointerEvent pointer)
    {
        if (entries.Count == 0) return;
        ringPosition -= pointer.Delta.X / UISpace.Scale / DragDistancePerCard;
        PlaceCards();
    }

    public void OnDragEnd(PointerEvent pointer) => isDragging = false;
}
