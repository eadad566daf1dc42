using System.Numerics;
using Engine;

namespace Plumefrolic.Tests;

/// <summary>A list with a height of 200, and a thousand rows of 40.</summary>
public sealed class ListTests : WidgetTest
{
    const string RowTemplate = """<node field="m_CellTemplates" size="150 40"><Leaf HitTarget="true" /><TestRow /></node>""";

    static readonly string[] Entries = [.. Enumerable.Range(0, 1000).Select(static number => $"Entry {number}")];

    static ListTests() => ComponentTypes.AddAssembly(typeof(TestRow).Assembly);

    InfinityScrollView Open(string settings, string rows = RowTemplate) => Make($"""
        <node rect="100 100 300 200"><ScrollView Content="#content" /><InfinityScrollView {settings} /><node id="content" />{rows}</node>
        """).Get<InfinityScrollView>()!;

    static string GetVisibleIndexes(InfinityScrollView list) => string.Join(" ", list.DrawObject.Values
        .Where(cell => cell.Object.ActiveInScene && list.Rect.Bounds.Contains(GetCenter(cell, list)))
        .Select(static cell => cell.Index).Order());

    static Vector2 GetCenter(InfinityCell cell, InfinityScrollView list)
    {
        Vector3 point = list.Rect.ToLocalPoint(cell.Rect.ToWorldPoint(new Vector3(cell.Rect.Bounds.Center, 0f)));
        return new Vector2(point.X, point.Y);
    }

    [Theory]
    [InlineData("", "0 1 2 3 4", "498 499 500 501 502")]
    [InlineData("m_StartAnchor='LowerRight'", "0 1 2 3 4", "498 499 500 501 502")]
    [InlineData("m_ColumOrRow='2' m_padding='0 25'", "0 1 2 3 4 5", "498 499 500 501 502 503")]
    [InlineData("m_Snapping='SNAPPING'", "0 1 2", "498 499 500 501 502")]
    public void Only_visible_entries_have_rows(string settings, string first, string middle)
    {
        InfinityScrollView list = Open(settings);
        list.Show(Entries);
        Run(0.1f);
        Assert.Equal(first, GetVisibleIndexes(list));
        list.MoveIndex(500, lerp: true);
        Run(3f);
        Assert.Equal(middle, GetVisibleIndexes(list));
        Assert.Equal("Entry 500", list.GetCurIdxComponent<TestRow>()!.Text);
        Assert.InRange(list.Scroll.Content.ChildCount, 1, 14);
    }

    /// <summary>The server may need some time.</summary>
    [Fact]
    public void A_list_that_waits_for_entries_shows_no_row()
    {
        InfinityScrollView list = Open("");
        Run(0.1f);
        Assert.DoesNotContain(list.m_CellTemplates, static pattern => pattern.Active);
    }

    [Fact]
    public void A_shortened_list_keeps_its_place_as_far_as_possible()
    {
        InfinityScrollView list = Open("");
        list.Show(Entries, static entry => entry == "Entry 900");
        Run(0.1f);
        Assert.Contains("900", GetVisibleIndexes(list));
        list.Show(Entries[..50], resetPosition: false);
        Run(0.1f);
        Assert.Equal("45 46 47 48 49", GetVisibleIndexes(list));
        list.Show(Entries[..2], resetPosition: false);
        Run(0.1f);
        Assert.Equal("0 1", GetVisibleIndexes(list));
        list.Show(Array.Empty<string>());
        Assert.Equal("", GetVisibleIndexes(list));
    }

    /// <summary>Other entries may come or go while the player looks at one.</summary>
    [Fact]
    public void One_row_at_a_time_expands_and_stays_expanded_when_others_arrive()
    {
        InfinityScrollView list = Open("");
        string GetExpandedRows() =>
            string.Join(" ", list.DrawObject.Values.OfType<TestRow>().Where(static row => row.IsExpanded).Select(static row => row.Text));
        list.Show(Entries);
        foreach (int index in new[] { 1, 2 }) ((TestRow)list.DrawObject[index]).Touch();
        Assert.Equal("Entry 2", GetExpandedRows());
        list.Show(Entries[1..], resetPosition: false);
        Assert.Equal("Entry 2", GetExpandedRows());
        ((TestRow)list.DrawObject[1]).Touch();
        Assert.Equal("", GetExpandedRows());
        ((TestRow)list.DrawObject[1]).Touch();
        list.Show(Entries);
        Assert.Equal("", GetExpandedRows());
    }

    const string ButtonTemplate = """<Leaf HitTarget="true" /><Q4Button Clicked="TestRow.Touch" /><TestRow />""";

    /// <summary>
    /// News from the server may come between a press and its release. By then, another entry may have moved under the finger.
    /// </summary>
    [Theory]
    [InlineData(0, 1, true)]
    [InlineData(1, 1, false)]
    [InlineData(-1, 0, false)]
    public void A_touch_survives_a_refilled_list_but_never_moves_to_another_entry(int removedCount, int touchedIndex, bool isAccepted)
    {
        InfinityScrollView list = Open("",
            $"""<node field="m_CellTemplates" size="150 40">{ButtonTemplate}<RefillsWhenPressed m_Gone="{removedCount}" /></node>""");
        list.Show(Entries);
        Run(0.1f);
        Vector2 row = UISpace.GetCenterPixel(list.DrawObject[touchedIndex].Rect);
        Tap(row.X, row.Y);
        Assert.Equal(isAccepted, ((TestRow)list.DrawObject[touchedIndex]).IsExpanded);
    }

    /// <summary>Otherwise, a player who refuses one request would refuse the next one, too.</summary>
    [Fact]
    public void The_second_half_of_a_double_click_does_not_hit_the_entry_that_moves_up()
    {
        InfinityScrollView list = Open("", $"""<node field="m_CellTemplates" size="150 40">{ButtonTemplate}</node>""");
        list.Show(Entries);
        Run(0.1f);
        Vector2 row = UISpace.GetCenterPixel(list.DrawObject[0].Rect);
        Tap(row.X, row.Y);
        Assert.Equal("Entry 0", list.EntryWithDetails);
        list.Show(Entries[1..], resetPosition: false);
        Tap(row.X, row.Y);
        Assert.Equal("Entry 0", list.EntryWithDetails);
        Run(0.5f);
        Tap(row.X, row.Y);
        Assert.Equal("Entry 1", list.EntryWithDetails);
    }

    [Theory]
    [InlineData(5f, 3)]
    [InlineData(15f, 4)]
    [InlineData(-15f, 2)]
    [InlineData(85f, 5)]
    public void A_snapping_list_always_has_one_entry_in_the_middle(float distance, int entry)
    {
        InfinityScrollView list = Open("m_Snapping='SNAPPING' SnapingPow='12'");
        list.Show(Entries);
        list.MoveIndex(3, lerp: false);
        Run(0.1f);
        Drag(new Vector2(200f, 200f), new Vector2(200f, 200f - distance));
        Run(2f);
        Assert.Equal(entry, list.CurIndex);
        Assert.Equal(0f, GetCenter(list.DrawObject[entry], list).Y - list.Rect.Bounds.Center.Y, 1f);
    }

    [Theory]
    [InlineData(-2f, 5)]
    [InlineData(-0.4f, 3)]
    [InlineData(9f, 0)]
    public void The_wheel_moves_a_snapping_list_by_whole_entries(float wheelTurn, int entry)
    {
        InfinityScrollView list = Open("m_Snapping='SNAPPING'");
        list.Show(Entries);
        list.MoveIndex(3, lerp: false);
        Tap(200, 200);
        WheelSteps = wheelTurn;
        Run(2f);
        Assert.Equal(entry, list.CurIndex);
        Assert.Equal(0f, GetCenter(list.DrawObject[entry], list).Y - list.Rect.Bounds.Center.Y, 1f);
    }

    [Theory]
    [InlineData(3, 280f)]
    [InlineData(999, 140f)]
    public void A_snapping_list_keeps_its_middle_entry_when_the_window_is_resized(int entry, float height)
    {
        InfinityScrollView list = Open("m_Snapping='SNAPPING'");
        list.Show(Entries);
        list.MoveIndex(entry, lerp: false);
        Run(0.1f);
        list.Rect.Resize(300f, height);
        Run(0.1f);
        Assert.Equal(0f, GetCenter(list.DrawObject[entry], list).Y - list.Rect.Bounds.Center.Y, 1f);
        Assert.Equal(40f, GetCenter(list.DrawObject[entry - 1], list).Y - GetCenter(list.DrawObject[entry], list).Y, 1f);
    }

    /// <summary>A guide points at something that must stay in its place.</summary>
    [Fact]
    public void A_blocked_snapping_list_stays_in_place()
    {
        var list = Make($"""<node rect="100 100 300 200"><Q4ScrollRect Content="#content" /><InfinityScrollView m_Snapping="SNAPPING" /><node id="content" />{RowTemplate}</node>""").Get<InfinityScrollView>()!;
        list.Show(Entries);
        list.MoveIndex(3, lerp: false);
        UIManager.Instance!.AllBlockInteractableQ4Button(true);
        Drag(new Vector2(200f, 200f), new Vector2(200f, 120f));
        WheelSteps = -2f;
        Run(2f);
        Assert.Equal(3, list.CurIndex);
        UIManager.Instance.AllBlockInteractableQ4Button(false);
        Drag(new Vector2(200f, 200f), new Vector2(200f, 120f));
        Run(2f);
        Assert.NotEqual(3, list.CurIndex);
    }

    [Fact]
    public void A_gliding_list_still_arrives_after_being_refilled()
    {
        InfinityScrollView list = Open("");
        list.Show(Entries);
        list.MoveIndex(700, lerp: true);
        Run(0.1f);
        list.Show(Entries, resetPosition: false);
        Run(3f);
        Assert.Equal("698 699 700 701 702", GetVisibleIndexes(list));
    }

    [Fact]
    public void A_visible_list_glides_to_its_selected_entry()
    {
        InfinityScrollView list = Open("");
        list.Show(Entries, static entry => entry == "Entry 100");
        Run(0.1f);
        float scrollBefore = list.ScrollPosition;
        list.Show(Entries, static entry => entry == "Entry 102", resetPosition: false);
        Assert.Equal(scrollBefore, list.ScrollPosition);
        Run(3f);
        Assert.Equal("100 101 102 103 104", GetVisibleIndexes(list));
    }

    [Fact]
    public void The_wheel_interrupts_a_lists_glide()
    {
        InfinityScrollView list = Open("");
        list.Show(Entries);
        Tap(200, 200);
        list.MoveIndex(700, lerp: true);
        Run(0.1f);
        float offsetBefore = list.Scroll.Offset.Y;
        WheelSteps = 1f;
        Run(2f);
        Assert.InRange(list.Scroll.Offset.Y, 1f, offsetBefore);
    }

    [Fact]
    public void A_gliding_list_may_lose_its_entries()
    {
        InfinityScrollView list = Open("m_Snapping='SNAPPING'");
        list.Show(Entries);
        list.MoveIndex(700, lerp: true);
        Run(0.1f);
        list.Show(Entries[..3], resetPosition: false);
        Drag(new Vector2(200f, 200f), new Vector2(200f, 150f));
        Run(1f);
        Assert.Equal("Entry 2", list.GetCurIdxComponent<TestRow>()!.Text);
        list.ChildClear();
        list.ReLoadData(resetPosition: false);
        Run(0.1f);
        Assert.Equal((0, ""), (list.CurIndex, GetVisibleIndexes(list)));
    }

    [Fact]
    public void Scrolling_leaves_no_garbage()
    {
        InfinityScrollView list = Open("");
        list.Show(Entries);
        ScrollBy(30600f); // rows get their names once
        Assert.Equal(0, Allocations.MeasureMin(() => ScrollBy(30000f), prepare: () =>
        {
            list.Scroll.Offset = Vector2.Zero;
            Loop.Step(0.02f);
        }));
        Assert.Contains("750", GetVisibleIndexes(list));

        void ScrollBy(float distance)
        {
            for (float moved = 0f; moved < distance; moved += 30f)
            {
                list.Scroll.Offset += new Vector2(0f, 30f);
                Loop.Step(0.02f);
            }
        }
    }
}

public sealed class TestRow : InfinityCell<string>
{
    public string Text { get; private set; } = "";

    public bool IsExpanded { get; private set; }

    protected override void Show(string entry)
    {
        Text = entry;
        UpdateDetails();
    }

    protected override void UpdateDetails() => IsExpanded = ShowsDetailsOf(Text);

    public void Touch() => ToggleDetailsOf(Text);
}

/// <summary>Refills the list as soon as an entry is pressed, as news from the server would.</summary>
public sealed class RefillsWhenPressed : Component, IPointerDown
{
    /// <summary>How many of the first entries have left. Below 0, how many new ones come before them.</summary>
    public int m_Gone;

    public void OnPointerDown(PointerEvent pointer)
    {
        InfinityScrollView list = Object.Get<TestRow>()!.ScrollView;
        list.Show([.. Enumerable.Range(m_Gone, list.MaxIndex + 1 - m_Gone).Select(static number => $"Entry {number}")],
            resetPosition: false);
    }
}
