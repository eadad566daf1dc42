using System.Numerics;
using Engine;

namespace Plumefrolic.Tests;

public sealed class SightLineTests
{
    /// <summary>Otherwise, one in eight balls in the rough would lie behind a tuft.</summary>
    [Theory]
    [InlineData(1.2f, 4.6f)]
    [InlineData(0.2f, 2f)]
    [InlineData(0.8f, -3f)]
    public void A_fully_grown_tuft_hides_no_ball(float above, float away)
    {
        const float Width = 0.2f, Tall = 0.8f;
        Vector3 eye = new(0f, above, 0f), foot = new(0f, 0f, away), ball = foot + Vector3.UnitY * 0.04f;
        var sight = new SightLine(eye, foot);
        (int grown, int lower, int hiding) = (0, 0, 0);
        for (float x = -3f; x <= 3f; x += 0.07f)
        {
            for (float z = -6f; z <= 6f; z += 0.07f)
            {
                Vector3 root = new(x, 0f, z);
                float height = MathF.Min(sight.RoomBelow(root, Width), Tall);
                if (height < Tall) lower++;
                else grown++;
                if (height > 0f && Hides(root, height)) hiding++;
            }
        }
        Assert.Equal(0, hiding);
        Assert.True(grown > 5 * lower, $"{lower} of {lower + grown} are lower");

        bool Hides(Vector3 root, float height)
        {
            Vector3 side = Vector3.UnitX * Width, top = root + Vector3.UnitY * height;
            Vector3[] blade = [root - side, top - side, top + side, root - side, top + side, root + side];
            var tuft = new TriangleTree([.. blade, .. blade.Reverse()], [0, 1, 2, 3]);
            return tuft.Cast(eye, Vector3.Normalize(ball - eye), Vector3.Distance(eye, ball), out _, out _, out _);
        }
    }
}
