using Plumefrolic.Content;

namespace Plumefrolic.Tests;

public class GroundNetTests
{
    /// <summary>A bump needs small triangles around it, which must join the large ones: the sky would shine through a gap.</summary>
    [Theory]
    [InlineData(16, 16, 5 + 17 * 7)]
    [InlineData(16, 4, 9 + 17 * 9)]
    [InlineData(12, 4, 3 + 13 * 8)]
    public void Triangles_of_all_sizes_join(int quads, int maxSize, int bumpIndex)
    {
        int columns = quads + 1;
        IReadOnlyList<(int A, int B, int C)> triangles = new GroundNet(quads, maxSize, (corner, _, _) => corner == bumpIndex ? 2f
            : 0f).Build();
        var sides = new HashSet<(int, int)>();
        int area = 0;
        foreach ((int a, int b, int c) in triangles)
        {
            area += GetDoubleArea(a, b, c);
            foreach ((int, int) side in ((int, int)[])[(a, b), (b, c), (c, a)]) Assert.True(sides.Add(side), $"{side} twice");
        }

        Assert.Equal(2 * quads * quads, area); // all have the same orientation, and cover everything
        Assert.All(sides, side => Assert.True(sides.Contains((side.Item2, side.Item1)) || IsAtEdge(side), $"{side} alone"));
        Assert.Contains(triangles, triangle => triangle.A == bumpIndex || triangle.B == bumpIndex || triangle.C == bumpIndex);
        Assert.InRange(triangles.Count, 2 * quads * quads / (maxSize * maxSize) + 1, quads * quads);

        int GetDoubleArea(int a, int b, int c) =>
            (c % columns - a % columns) * (b / columns - a / columns) - (b % columns - a % columns) * (c / columns - a / columns);

        bool IsAtEdge((int From, int To) side)
        {
            (int x, int y, int toX, int toY) = (side.From % columns, side.From / columns, side.To % columns, side.To / columns);
            return x == toX && x % quads == 0 || y == toY && y % quads == 0;
        }
    }
}
