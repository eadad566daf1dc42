using Engine;
using Plumefrolic.Desktop;

namespace Plumefrolic.Tests;

public sealed class LetteringTests : WorldTest
{
    /// <summary>The font's only small letters are m and x, which are meant for numbers.</summary>
    [Theory]
    [InlineData("New grade: Diamond", "NEW GRADE: DIAMOND")]
    [InlineData("Next hole", "NEXT HOLE")]
    [InlineData("12 m, 3x", "12 m, 3x")]
    public void Big_words_are_always_capitalised(string written, string drawn)
    {
        GameProgram.OpenContent(TextWriter.Null);
        Lettering word = new SceneObject("Word").Add<Lettering>();
        Assert.Equal(WidthOf(drawn), WidthOf(written));
        Assert.True(WidthOf("12 m") < WidthOf("12 M"));

        float WidthOf(string text)
        {
            word.Content = text;
            return ((ILayoutPart)word).PreferredSize.X;
        }
    }
}
