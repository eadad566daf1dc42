using Engine;
using SkiaSharp;

namespace Plumefrolic.Tests;

public sealed class AssetTests
{
    [Theory]
    [InlineData("{ \"glyphs\": 3 ")]
    [InlineData("[]")]
    [InlineData("")]
    public void A_damaged_file_is_as_good_as_none(string text)
    {
        DirectoryInfo folder = Directory.CreateTempSubdirectory();
        try
        {
            File.WriteAllText(Path.Combine(folder.FullName, "font.json"), text);
            Assets.Open(folder.FullName);
            Assert.Null(Assets.Load<StrokeFont>("font"));
        }
        finally
        {
            Assets.Clear();
            folder.Delete(recursive: true);
        }
    }

    [Fact]
    public void A_picture_that_would_fill_the_memory_is_refused()
    {
        using var picture = new SKBitmap(20000, 1);
        byte[] file = picture.Encode(SKEncodedImageFormat.Png, 100).ToArray();
        Assert.Throws<InvalidDataException>(() => Sprite.FromImage("wide", file));
    }

    [Fact]
    public void A_texture_that_is_to_repeat_goes_to_the_graphics_card_anew()
    {
        var texture = new Texture("pattern", 1, 1, new byte[4]);
        int sent = texture.Version;
        texture.Wrap = TextureWrap.Repeat;
        Assert.NotEqual(sent, texture.Version);
    }
}
