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
    public void Big_words_are_always_capitalised(string text, string expected)
    {
        GameProgram.OpenContent(TextWriter.Null);
        Lettering word = new SceneObject("Word").Add<Lettering>();
        Assert.Equal(GetWidth(expected), GetWidth(text));
        Assert.True(GetWidth("12 m") < GetWidth("12 M"));

        float GetWidth(string content)
        {
            word.Content = content;
            return ((ILayoutPart)word).PreferredSize.X;
        }
    }
}
