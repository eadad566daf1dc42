using System.Numerics;
using Engine;

namespace Plumefrolic.Tests;

/// <summary>A ring of eight cards, three of which are visible.</summary>
public sealed class CoverTests : WidgetTest
{
    static readonly string[] EightCards = [.. Enumerable.Range(0, 8).Select(static number => $"Card {number}")];

    static CoverTests() => ComponentTypes.AddAssembly(typeof(TestRow).Assembly);

    CoverView Open(string[] cards)
    {
        CoverView ring = Make("""
            <node rect="100 100 400 200"><Leaf HitTarget="true" /><CoverView m_Dist="100" m_DecelerationRate="0" />
              <node field="m_CellTemplate" size="100 100"><TestRow /></node>
            </node>
            """).Get<CoverView>()!;
        ring.Show(cards);
        Run(0.1f);
        return ring;
    }

    static TestRow GetFrontCard(CoverView ring) =>
        ring.Object.GetAllInChildren<TestRow>().MaxBy(static card => card.Transform.LocalScale.X)!;

    [Theory]
    [InlineData(0f, 0)]
    [InlineData(-110f, 1)]
    [InlineData(110f, 7)]
    public void A_drag_brings_the_neighbour_to_the_front(float drag, int card)
    {
        CoverView ring = Open(EightCards);
        Drag(new Vector2(300f, 200f), new Vector2(300f + drag, 200f));
        Run(3f);
        Assert.Equal(card, ring.GetCurrentIdx());
        Assert.Equal(EightCards[card], GetFrontCard(ring).Text);
        Assert.Equal(0f, GetFrontCard(ring).Rect.AnchoredPosition.X, 1f);
        Assert.Equal(ring.Transform.ChildCount - 1, GetFrontCard(ring).Transform.SiblingIndex);
    }

    [Fact]
    public void The_ring_turns_the_shorter_way()
    {
        CoverView ring = Open(EightCards);
        ring.MoveIndex(6);
        Run(1f);
        Assert.Contains(ring.GetCurrentIdx(), new[] { 6, 7 });
        Run(1.2f);
        Assert.Equal(6, ring.GetCurrentIdx());
    }

    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    [InlineData(2)]
    public void A_few_cards_form_a_ring_too(int count)
    {
        CoverView ring = Open(EightCards[..count]);
        ring.MoveIndex(1);
        Run(2.2f);
        Assert.Equal(count == 2 ? 1 : 0, ring.GetCurrentIdx());
        Assert.Equal(count, ring.Object.GetAllInChildren<TestRow>().Count(static card => card.Object.ActiveInScene));
        if (count > 0) Assert.Equal(0f, GetFrontCard(ring).Rect.AnchoredPosition.X, 1f);
    }

    /// <summary>A list may lose its content while it is moving.</summary>
    [Fact]
    public void A_moving_ring_may_shrink_or_become_empty()
    {
        CoverView ring = Open(EightCards);
        ring.MoveIndex(6);
        Run(0.1f);
        ring.Show(EightCards[..2]);
        Run(0.1f);
        Assert.Equal(2, ring.Object.GetAllInChildren<TestRow>().Count);
        ring.MoveIndex(1);
        Run(0.1f);
        ring.Show(Array.Empty<string>());
        Drag(new Vector2(300f, 200f), new Vector2(200f, 200f));
        Run(1f);
        Assert.Equal(0, ring.GetCurrentIdx());
        ring.Show(EightCards);
        Assert.Equal("Card 0", GetFrontCard(ring).Text);
    }
}
