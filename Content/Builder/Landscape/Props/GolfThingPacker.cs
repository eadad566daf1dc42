using Engine;
using SkiaSharp;

namespace Plumefrolic.Content;

/// <summary>Packs the things that every hole has, and the skin of the ball.</summary>
sealed class GolfThingPacker : IPacker
{
    public const string BallSkinName = "Things/ball";

    public IEnumerable<PackJob> Plan(SourceFolder sources) =>
    [
        .. GolfThings.All.Select(thing => new PackJob($"thing {thing.Key}", 3, [], context =>
            context.Write($"Things/{thing.Key}.mesh", file => MeshFile.Write(file, thing.Value())))),
        new PackJob("ball skin", 1, [], context =>
        {
            using SKBitmap skin = BallSkin.Paint();
            using SKData packed = skin.Encode(SKEncodedImageFormat.Png, 100);
            context.Write(BallSkinName + ".png", packed.AsSpan());
        }),
    ];
}
