/*
 * Checks that the rest rotation for each number from 1 to 6 turns the right side of the die up.
 * The pips are read from the die's model source, rotated in place of the whole die, and counted by
 * height.
 */
using System.Globalization;
using System.Numerics;
using Plumefrolic.Content;

namespace Plumefrolic.Tests;

public sealed class JourneyDieTests
{
    /// <summary>Pips are flat balls on the sides of the die.</summary>
    static readonly Vector3[] Pips =
    [
        .. File.ReadLines(Path.Combine(ContentFolders.Sources(), "things", "die.txt"))
        .Where(static line => line.StartsWith("it ball ", StringComparison.Ordinal))
            .Select(static line => line.Split(' ')[2..5].Select(static number => float.Parse(number, CultureInfo.InvariantCulture))
                .ToArray()).Select(static position => new Vector3(position)),
    ];

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    [InlineData(4)]
    [InlineData(5)]
    [InlineData(6)]
    public void The_rolled_number_faces_up_and_its_complement_to_seven_down(int number)
    {
        Quaternion restRotation = JourneyDie.GetRestRotation(number);
        float[] heights = [.. Pips.Select(pip => Vector3.Transform(pip, restRotation).Y)];
        // For 2, two pips must lie above 0.7 and five below -0.7, with those of the four other
        // sides in between.
        Assert.Equal((number, 7 - number), (heights.Count(static y => y > 0.7f), heights.Count(static y => y < -0.7f)));
    }
}
