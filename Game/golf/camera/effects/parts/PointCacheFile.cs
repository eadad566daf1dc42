using System.Buffers.Binary;
using System.Numerics;
using System.Runtime.InteropServices;

namespace Plumefrolic;

/// <summary>The vertex positions of a mesh in each frame of an animation, in the PC2 format of modelling programs.</summary>
sealed class PointCacheFile
{
    const int HeaderSize = 32;

    readonly Vector3[] vertexCoords;

    PointCacheFile(int pointCount, int sampleCount, Vector3[] positions) =>
        (numPoints, numSamples, vertexCoords) = (pointCount, sampleCount, positions);

    public int numPoints { get; }

    public int numSamples { get; }

    public ReadOnlySpan<Vector3> Sample(int number) => vertexCoords.AsSpan(number * numPoints, numPoints);

    /// <summary>Null if the file is shorter than its header says.</summary>
    public static PointCacheFile? Read(ReadOnlySpan<byte> file)
    {
        if (file.Length < HeaderSize) return null;
        int pointCount = Math.Max(0, BinaryPrimitives.ReadInt32LittleEndian(file[16..]));
        int sampleCount = Math.Max(0, BinaryPrimitives.ReadInt32LittleEndian(file[28..]));
        ReadOnlySpan<Vector3> positions = MemoryMarshal.Cast<byte, Vector3>(file[HeaderSize..]);
        return (long)pointCount * sampleCount <= positions.Length
            ? new PointCacheFile(pointCount, sampleCount, positions[..(pointCount * sampleCount)].ToArray()) : null;
    }
}
