using System.Globalization;
using Plumefrolic.Content;

namespace Plumefrolic.Tests;

/// <summary>The course's maps, sight lines and lengths were calculated on this exact ground, so it must not shift.</summary>
public sealed class HoleGroundTests
{
    static IEnumerable<double[]> Rows(string file) =>
        File.ReadLines(Path.Combine(AppContext.BaseDirectory, "courses", file)).Skip(1)
            .Select(line => line.Split(',').Select(cell => double.Parse(cell, CultureInfo.InvariantCulture)).ToArray());

    [Fact]
    public void Heights_and_distances_match_the_courses_design()
    {
        var wrong = new List<string>();
        foreach (double[] row in Rows("ReferenceGround.csv"))
        {
            HoleGround ground = LarkspurBay.Ground((int)row[0]);
            GroundPlace place = ground.At(row[1], row[2]);
            double[] here = [place.Height, place.Green, place.Fairway, place.Bunker, place.Water, place.Path, place.Tee, place.Bounds];
            for (int i = 0; i < here.Length; i++)
                if (Math.Abs(here[i] - row[i + 3]) > 0.001)
                    wrong.Add($"hole {row[0]} at {place}, {i}: {here[i]:0.000}, not {row[i + 3]:0.000}");
        }
        Assert.Empty(wrong);
    }

    [Fact]
    public void Every_tree_stands_where_the_maps_show_it()
    {
        foreach (double[] row in Rows("ReferenceTrees.csv"))
        {
            List<HoleFile.SingleTree> trees = new HolePlanting(LarkspurBay.Ground((int)row[0])).Trees();
            Assert.Equal(row[1], trees.Count);
            Assert.Equal(row[2], trees.Sum(tree => tree.X), 0.2);
            Assert.Equal(row[3], trees.Sum(tree => tree.Z), 0.2);
            Assert.Equal(row[4], trees.Sum(tree => tree.Size), 0.2);
        }
    }
}
