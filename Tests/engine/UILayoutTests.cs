using System.Numerics;
using Engine;

namespace Plumefrolic.Tests;

public sealed class UILayoutTests : UITest
{
    /// <summary>The position from the top left corner of the parent, as in a drawing.</summary>
    static Vector2 GetCorner(SceneObject box)
    {
        var parent = (UIRect)box.Transform.Parent!;
        Vector3 corner = GetUpperLeft(box.Rect) - GetUpperLeft(parent);
        return new Vector2(MathF.Round(corner.X, 2), MathF.Round(-corner.Y, 2));
    }

    static Vector3 GetUpperLeft(UIRect rect) => rect.ToWorldPoint(new Vector3(rect.Bounds.X, rect.Bounds.Top, 0));

    [Fact]
    public void A_row_closes_up_around_hidden_children_and_grows_with_its_text()
    {
        SceneObject row = CreateBox("row", 0, 0, 400, 50);
        RowLayout layout = row.Add<RowLayout>();
        (layout.Spacing, layout.Padding, layout.ControlWidth) = (10f, new Borders(5, 0, 5, 0), true);
        row.Add<ContentFitter>().FitWidth = true;
        SceneObject icon = CreateBox("icon", 0, 0, 20, 20, row), label = CreateBox("label", 0, 0, 1, 20, row),
            last = CreateBox("last", 0, 0, 30, 20, row);
        Text text = label.Add<Text>();
        text.Content = "Golf";
        Loop.Step(0.02f);
        float width = text.PreferredWidth;
        Assert.Equal(5 + 20 + 10 + width + 10, GetCorner(last).X, 0.01f);
        Assert.Equal(5 + 20 + 10 + width + 10 + 30 + 5, row.Rect.Size.X, 0.01f);

        icon.Active = false;
        text.Content = "Golf and more";
        Loop.Step(0.02f);
        Assert.True(text.PreferredWidth > width);
        Assert.Equal(5 + text.PreferredWidth + 10, GetCorner(last).X, 0.01f);
    }

    [Fact]
    public void A_bubble_fits_a_new_line_in_its_first_frame()
    {
        SceneObject bubble = CreateBox("bubble", 0, 0, 10, 44), line = CreateBox("line", 14, 10, 1, 20);
        Q4TargetSizeFitter fitter = bubble.Add<Q4TargetSizeFitter>();
        (fitter.m_Target, fitter.m_HorizontalFit, fitter.m_HorizontalFitOffset) =
            (line.Rect, Q4TargetSizeFitter.FitMode.PreferredSize, 28f);
        Text text = line.Add<Text>();
        line.Add<ContentFitter>().FitWidth = true;
        foreach (string message in new[] { "On the green!", "On the green it rolls, and rolls", "In!" })
        {
            text.Content = message;
            Loop.Step(0.02f);
            Assert.Equal(text.PreferredWidth + 28f, bubble.Rect.Size.X, 0.01f);
        }
    }

    [Fact]
    public void Changing_the_pivot_moves_the_children_along()
    {
        SceneObject bubble = CreateBox("bubble", 100, 0, 80, 40), line = CreateBox("line", 14, 10, 50, 20, bubble);
        bubble.Rect.Pivot = new Vector2(1f, 0f);
        Assert.Equal(new Vector2(14, 10), GetCorner(line));
    }

    [Fact]
    public void A_grid_fills_its_rows()
    {
        SceneObject grid = CreateBox("grid", 0, 0, 250, 200);
        GridLayout layout = grid.Add<GridLayout>();
        (layout.Cell, layout.Spacing) = (new Vector2(100, 50), new Vector2(10, 20));
        SceneObject[] cells = [.. Enumerable.Range(0, 3).Select(i => CreateBox($"c{i}", 0, 0, 1, 1, grid))];
        Layouts.Rebuild(grid);
        Assert.Equal([new Vector2(0, 0), new Vector2(110, 0), new Vector2(0, 70)], cells.Select(GetCorner));
    }

    [Fact]
    public void Spare_room_goes_to_the_flexible_child()
    {
        SceneObject column = CreateBox("column", 0, 0, 100, 300);
        column.Add<ColumnLayout>();
        SceneObject head = CreateBox("head", 0, 0, 100, 40, column);
        SceneObject body = CreateBox("body", 0, 0, 100, 40, column);
        SceneObject foot = CreateBox("foot", 0, 0, 100, 40, column);
        body.Add<LayoutElement>().FlexibleHeight = 1f;
        Loop.Step(0.02f);
        Assert.Equal(220f, body.Rect.Size.Y);
        Assert.Equal(260f, GetCorner(foot).Y);
        Assert.Equal(40f, head.Rect.Size.Y);
    }

    [Fact]
    public void Children_that_had_a_row_to_themselves_share_it_with_new_ones()
    {
        SceneObject row = CreateBox("row", 0, 0, 610, 50);
        (row.Add<RowLayout>().Spacing, row.Get<RowLayout>()!.Expand) = (5f, true);
        SceneObject[] slots = [.. Enumerable.Range(0, 3).Select(i => CreateBox($"slot {i}", 0, 0, 190, 50, row))];
        slots[2].Active = false;
        Loop.Step(0.02f);
        Assert.Equal(302.5f, slots[1].Rect.Size.X);
        slots[2].Active = true;
        Loop.Step(0.02f);
        Assert.Equal([new Vector2(0, 0), new Vector2(205, 0), new Vector2(410, 0)], slots.Select(GetCorner));
    }

    [Fact]
    public void A_resize_may_hide_other_layouts()
    {
        SceneObject[] columns = [.. Enumerable.Range(0, 3).Select(i => CreateBox($"column {i}", 0, 0, 100, 300))];
        foreach (SceneObject column in columns) column.Add<ColumnLayout>();
        columns[2].Add<ContentFitter>().FitHeight = true;
        columns[2].Rect.Resized += () => columns[0].Active = columns[1].Active = columns[2].Active = false;
        Loop.Step(0.02f);
        Assert.Equal(0f, columns[2].Rect.Size.Y);
    }
}
