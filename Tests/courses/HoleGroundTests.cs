using System.Globalization;
using Plumefrolic.Content;

namespace Plumefrolic.Tests;

/// <summary>The course's maps, sight lines and lengths were worked out on this very ground: it may not shift.</summary>
public sealed class HoleGroundTests
{
    static readonly Dictionary<int, HoleGround> Grounds = [];

    static HoleGround Ground(int hole)
    {
        if (!Grounds.TryGetValue(hole, out HoleGround? ground))
            Grounds[hole] = ground = new HoleGround(HoleFile.Parse(File.ReadAllText(Path.Combine(ContentFolders.Sources(), $"courses/c01/hole-{hole:00}.json"))));
        return ground;
    }

    static IEnumerable<double[]> Rows(string file) =>
        File.ReadLines(Path.Combine(AppContext.BaseDirectory, "courses", file)).Skip(1)
            .Select(line => line.Split(',').Select(cell => double.Parse(cell, CultureInfo.InvariantCulture)).ToArray());

    [Fact]
    public void Heights_and_distances_are_those_the_course_was_designed_with()
    {
        var wrong = new List<string>();
        foreach (double[] row in Rows("ReferenceGround.csv"))
        {
            HoleGround ground = Ground((int)row[0]);
            (double x, double z) = (row[1], row[2]);
            double[] here =
            [
                ground.Height(x, z), ground.Green(x, z), ground.Fairway(x, z), ground.Bunker(x, z), ground.Water(x, z), ground.Path(x, z),
                ground.Tee(x, z), ground.Bounds.Distance(x, z),
            ];
            for (int i = 0; i < here.Length; i++)
                if (Math.Abs(here[i] - row[i + 3]) > 0.001) wrong.Add($"hole {row[0]} at {x}, {z}, value {i}: {here[i]:0.000}, not {row[i + 3]:0.000}");
        }
        Assert.Empty(wrong);
    }

    [Fact]
    public void Every_tree_stands_where_the_maps_show_it()
    {
        foreach (double[] row in Rows("ReferenceTrees.csv"))
        {
            List<HoleFile.SingleTree> trees = new HolePlanting(Ground((int)row[0])).Trees();
            Assert.Equal(row[1], trees.Count);
            Assert.Equal(row[2], trees.Sum(tree => tree.X), 0.2);
            Assert.Equal(row[3], trees.Sum(tree => tree.Z), 0.2);
            Assert.Equal(row[4], trees.Sum(tree => tree.Size), 0.2);
        }
    }
}
