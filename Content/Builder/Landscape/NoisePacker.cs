namespace Plumefrolic.Content;

/// <summary>Packs the noise that the outdoor shaders share.</summary>
sealed class NoisePacker : IPacker
{
    public IEnumerable<PackJob> Plan(SourceFolder sources) =>
    [
        new PackJob("noise", 1, [], context => context.Write("landscape/noise.pixels",
            file => PixelFile.Write(file, NoisePainter.Size, NoisePainter.Size, NoisePainter.Paint()))),
    ];
}
