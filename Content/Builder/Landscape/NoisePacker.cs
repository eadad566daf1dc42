using Engine;

namespace Plumefrolic.Content;

/// <summary>Packs the noise that the outdoor shaders share.</summary>
sealed class NoisePacker : IPacker
{
    public IEnumerable<PackJob> Plan(SourceFolder sources) =>
    [
        new PackJob("noise", 1, [], context =>
        {
            using var packed = new MemoryStream();
            using var writer = new BinaryWriter(packed);
            PixelFile.Write(writer, NoisePainter.Size, NoisePainter.Size, NoisePainter.Paint());
            context.Write("landscape/noise.pixels", packed.ToArray());
        }),
    ];
}
