using System.Globalization;
using Plumefrolic.Content;

namespace Plumefrolic.Tests;

/// <summary>The course's maps, sight lines and lengths were calculated on this exact ground, so it must not shift.</summary>
public sealed class HoleGroundTests
{
    static IEnumerable<double[]> ReadRows(string file) =>
        File.ReadLines(Path.Combine(AppContext.BaseDirectory, "courses", file)).Skip(1)
            .Select(line => line.Split(',').Select(cell => double.Parse(cell, CultureInfo.InvariantCulture)).ToArray());

    [Fact]
    public void Heights_and_distances_match_the_courses_design()
    {
        var differences = new List<string>();
        foreach (double[] row in ReadRows("ReferenceGround.csv"))
        {
            HoleGround ground = LarkspurBay.GetGround((int)row[0]);
            GroundPlace place = ground.At(row[1], row[2]);
            double[] actual = [place.Height, place.Green, place.Fairway, place.Bunker, place.Water, place.Path, place.Tee, place.Bounds];
            for (int i = 0; i < actual.Length; i++)
                if (Math.Abs(actual[i] - row[i + 3]) > 0.001)
                    differences.Add($"hole {row[0]} at {place}, {i}: {actual[i]:0.000}, not {row[i + 3]:0.000}");
        }
        Assert.Empty(differences);
    }

    [Fact]
    public void Every_tree_stands_where_the_maps_show_it()
    {
        foreach (double[] row in ReadRows("ReferenceTrees.csv"))
        {
            List<HoleFile.SingleTree> trees = new HolePlanting(LarkspurBay.GetGround((int)row[0])).PlantTrees();
            Assert.Equal(row[1], trees.Count);
            Assert.Equal(row[2], trees.Sum(tree => tree.X), 0.2);
            Assert.Equal(row[3], trees.Sum(tree => tree.Z), 0.2);
            Assert.Equal(row[4], trees.Sum(tree => tree.Size), 0.2);
        }
    }
}
