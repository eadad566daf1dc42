/*
 * Computes a column count and the extent of the cells, which both the preferred size and the
 * arrangement use so that they agree. The inherited update arranges only when the fingerprint
 * changes.
 */
using System.Numerics;

namespace Engine;

/// <summary>Puts its children in cells of one size, row by row.</summary>
public sealed class GridLayout : LayoutGroup
{
    public Vector2 Cell { get; set; } = new(100f);

    public Vector2 Spacing { get; set; }

    /// <summary>0 for as many as fit.</summary>
    public int Columns { get; set; }

    /// <summary>
    /// The last column has no spacing after it, so one spacing is added to the width: 320 with
    /// cells of 100 and spacing 10 gives 330.01 / 110, so 3. The 0.01 absorbs rounding errors, and
    /// the minimum of 1 keeps the divisions by it valid.
    /// </summary>
    int ColumnCount => Columns > 0 ? Columns : Math.Max(1, (int)((Rect.Size.X - Padding.Width + Spacing.X + 0.01f) / (Cell.X + Spacing.X)));

    public override Vector2 PreferredSize
    {
        get
        {
            CollectItems();
            int columns = ColumnCount;
            // Rounds the rows up: 7 items in 3 columns need (7 + 2) / 3 = 3.
            Vector2 cells = Extent(Math.Min(columns, Items.Count), (Items.Count + columns - 1) / columns);
            return cells + new Vector2(Padding.Width, Padding.Height);
        }
    }

    /// <summary>
    /// Without items, the subtracted spacing would make this negative.
    /// </summary>
    Vector2 Extent(int columns, int rows) => Vector2.Max(Vector2.Zero, new Vector2(columns, rows) * (Cell + Spacing) - Spacing);

    protected override void Arrange()
    {
        CollectItems();
        int columns = ColumnCount;
        Vector2 used = Extent(Math.Min(columns, Items.Count), (Items.Count + columns - 1) / columns);
        Vector2 spare = Rect.Size - new Vector2(Padding.Width, Padding.Height) - used;
        var start = new Vector2(Padding.Left + spare.X * Align.ToHorizontalFraction(), Padding.Top + spare.Y * Align.ToVerticalFraction());
        for (int i = 0; i < Items.Count; i++)
        {
            // Must come before placing, which uses the child's size.
            if (Items[i].Size != Cell) Items[i].Resize(Cell);
            Vector2 point = start + new Vector2(i % columns, i / columns) * (Cell + Spacing);
            PlaceChild(Items[i], point.X, point.Y);
        }
    }

    protected override int ComputeFingerprint() => HashCode.Combine(base.ComputeFingerprint(), Cell, Spacing, Columns);
}
