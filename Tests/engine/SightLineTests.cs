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
    public void A_fully_grown_tuft_hides_no_ball(float eyeHeight, float distance)
    {
        const float Width = 0.2f, FullHeight = 0.8f;
        Vector3 eye = new(0f, eyeHeight, 0f), ballFoot = new(0f, 0f, distance), ball = ballFoot + Vector3.UnitY * 0.04f;
        var sightLine = new SightLine(eye, ballFoot);
        (int fullCount, int loweredCount, int hidingCount) = (0, 0, 0);
        for (float x = -3f; x <= 3f; x += 0.07f)
        {
            for (float z = -6f; z <= 6f; z += 0.07f)
            {
                Vector3 root = new(x, 0f, z);
                float height = MathF.Min(sightLine.GetMaxHeight(root, Width), FullHeight);
                if (height < FullHeight) loweredCount++;
                else fullCount++;
                if (height > 0f && Hides(root, height)) hidingCount++;
            }
        }
        Assert.Equal(0, hidingCount);
        Assert.True(fullCount > 5 * loweredCount, $"{loweredCount} of {loweredCount + fullCount} are lower");

        bool Hides(Vector3 root, float height)
        {
            Vector3 side = Vector3.UnitX * Width, top = root + Vector3.UnitY * height;
            Vector3[] blade = [root - side, top - side, top + side, root - side, top + side, root + side];
            var tuft = new TriangleTree([.. blade, .. blade.Reverse()], [0, 1, 2, 3]);
            return tuft.Cast(eye, Vector3.Normalize(ball - eye), Vector3.Distance(eye, ball), out _, out _, out _);
        }
    }
}
