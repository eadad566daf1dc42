using System.Numerics;
using Engine;

namespace Plumefrolic.Tests;

public sealed class UITextTests : UITest
{
    Text CreateText(float width, float height, string content)
    {
        Text text = CreateBox("text", 0, 0, width, height).Add<Text>();
        text.Content = content;
        text.Size = 20f;
        return text;
    }

    [Fact]
    public void Text_breaks_at_spaces_and_shrinks_until_it_fits()
    {
        Text text = CreateText(200, 60, "Hit the ball over the water and into the hole");
        text.Wrap = true;
        Assert.True(text.LineCount > 2);
        for (int i = 1; i < text.LineCount; i++) Assert.Equal(' ', text.Content[text.GetLineStart(i) - 1]);

        text.BestFit = true;
        text.MinSize = 6;
        Assert.InRange(text.ShownSize, 8f, 19f);
        text.Content = "Short";
        Assert.Equal(20f, text.ShownSize);

        Text copy = text.Object.Copy(text.Transform.Parent).Get<Text>()!;
        copy.Size = 24f;
        Assert.Equal(24f, copy.ShownSize);
    }

    [Theory]
    [InlineData("<size=40>A</size>", "A", 2f)]
    [InlineData("<color=#ff0000ff>A</color>", "A", 1f)]
    [InlineData("a <3 b", "a <3 b", 1f)]
    public void Markup_changes_the_style_and_is_not_shown(string markup, string plain, float widthFactor)
    {
        float expected = CreateText(500, 50, plain).PreferredWidth * widthFactor;
        Assert.Equal(expected, CreateText(500, 50, markup).PreferredWidth, 1.5f);
    }

    [Fact]
    public void A_name_is_touched_where_it_stands_and_not_within_a_longer_one()
    {
        Text text = CreateText(500, 50, "Bobby is now Ace. Bob said so.");
        text.Align = TextAnchor.MiddleLeft;
        Vector2 firstBob = new(text.Rect.Bounds.X + 5f, text.Rect.Bounds.Center.Y),
            secondBob = firstBob with { X = firstBob.X + CreateText(500, 50, "Bobby is now Ace. ").PreferredWidth };
        Assert.Equal((false, true), (text.IsWordAt("Bob", firstBob), text.IsWordAt("Bob", secondBob)));
        Assert.True(text.IsWordAt("Bobb", firstBob)); // there is no other place
    }

    [Theory]
    [InlineData("Straight, at 10:30 (ok)", 1000f, "Straight, at 10:30 (ok)")]
    [InlineData("שלום, עולם!", 1000f, "!םלוע ,םולש")]
    [InlineData("[Ann] שלום, עולם", 1000f, "[Ann] םלוע ,םולש")]
    [InlineData("שלום (Ann), 10:30!", 1000f, "!10:30 ,)Ann( םולש")]
    [InlineData("Hole 3: שלום 25%", 1000f, "Hole 3: 25% םולש")]
    [InlineData("אחת שתים שלוש", 100f, "תחא |םיתש |שולש")]
    public void Right_to_left_text_runs_from_the_right(string text, float width, string expected)
    {
        var shape = new TextShape();
        shape.Read(text, Font.Main, hasMarks: false, tabular: false);
        List<TextLine> lines = [];
        shape.Break(width, 30f, 30f, 1.3f, lines);
        Assert.Equal(
            expected, string.Join('|', lines.Select(
                line => string.Concat(Enumerable.Range(line.Start,
                    line.End - line.Start).Select(i => text[shape.VisualGlyphs[i].Letter])))));
    }

    [Fact]
    public void An_apostrophe_is_curled_after_every_letter()
    {
        Assert.Equal(GetGlyphs("I\u2019ll say you\u2019re '6'"), GetGlyphs("I'll say you're '6'"));

        static IEnumerable<ushort> GetGlyphs(string text)
        {
            var shape = new TextShape();
            shape.Read(text, Font.Main, hasMarks: false, tabular: false);
            return shape.Glyphs.Select(static glyph => glyph.Id);
        }
    }

    [Theory]
    [InlineData("Hello all", 1f)]
    [InlineData("שלום לכולם", -1f)]
    public void The_caret_follows_the_text_direction(string content, float direction)
    {
        Text text = CreateText(500, 50, content);
        text.Align = TextAnchor.MiddleLeft;
        for (int i = 1; i <= content.Length; i++)
            Assert.True((text.GetCaretPosition(i).X - text.GetCaretPosition(i - 1).X) * direction > 1f);
        Assert.Equal(text.PreferredWidth * direction, text.GetCaretPosition(content.Length).X - text.GetCaretPosition(0).X, 0.5f);
    }

    [Fact]
    public void Changing_numbers_keep_their_width()
    {
        Text text = CreateText(500, 50, "111");
        text.Tabular = true;
        float onesWidth = text.PreferredWidth;
        text.Content = "888";
        Assert.Equal(onesWidth, text.PreferredWidth);
    }

    [Fact]
    public void Characters_missing_from_the_font_still_take_room_and_break()
    {
        Text text = CreateText(70, 200, "ゴルフを楽しもう。また明日");
        text.Wrap = true;
        Assert.True(text.LineCount > 2);
        for (int i = 1; i < text.LineCount; i++) Assert.NotEqual('。', text.Content[text.GetLineStart(i)]);
    }
}
