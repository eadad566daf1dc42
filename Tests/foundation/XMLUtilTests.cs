/*
 * Pins down how text is turned into enum members, vectors, colours, bytes and documents, and
 * partly back again. Bad input is the main concern: the parsers answer with a fallback, false,
 * null or an empty document, and these tests fix which one the callers get.
 */
using System.Numerics;
using Engine;
using NetMessage;
using pv;

namespace Plumefrolic.Tests;

public sealed class XMLUtilTests : WorldTest
{
    /// <summary>
    /// The values disagree with the order of declaration, so an empty text, which gives B C A,
    /// proves that members are sorted by value.
    /// </summary>
    enum Letter
    {
        A = 3,
        B = 1,
        C = 2,
    }

    /// <summary>
    /// Names keep the order of the text, and an exclusion brings in the members not yet listed:
    /// "C,!A" gives C, then B. A blank text isn't an empty one and names nothing.
    /// </summary>
    [Theory]
    [InlineData("", "B C A")]
    [InlineData("A,B", "A B")]
    [InlineData("!A", "B C")]
    [InlineData("C,!A", "C B")]
    [InlineData("C x, A", "C A")]
    [InlineData(" ", "")]
    [InlineData("a,1", "")]
    public void A_list_names_members_or_leaves_them_out(string text, string members) =>
        Assert.Equal(members, string.Join(' ', XMLUtil.StringToEnums<Letter>(text)));

    [Fact]
    public void Only_exact_names_are_members()
    {
        Assert.Equal(eUNION_TYPE.ADDITION, XMLUtil.ParseUnion("ADDITION"));
        // Enum.TryParse alone would accept a padded name, a number or a list of names.
        foreach (string? text in (string?[])[" ADDITION", "addition", "2", "ABSOLUTE, ADDITION", "", null])
            Assert.Equal(eUNION_TYPE.COUNT, XMLUtil.ParseUnion(text));
        Assert.Equal("LOGIN_AUTH", XMLUtil.EnumToString(eSERVER_GAME_REQ.GAME_REQ_LOGIN_AUTH, "GAME_REQ_"));
        Assert.Null(XMLUtil.EnumToString((Letter)9));
    }

    [Fact]
    public void Invalid_vectors_and_colours_are_reported_and_harmless()
    {
        Assert.True(XMLUtil.ParseVector3("(1, 2.5,3)", out Vector3 vector));
        Assert.Equal(new Vector3(1f, 2.5f, 3f), vector);
        // Components are read one by one, so the bad one becomes 0 and its neighbours survive.
        Assert.False(XMLUtil.ParseVector3("1,x,3", out vector));
        Assert.Equal(new Vector3(1f, 0f, 0f), vector);
        Assert.True(XMLUtil.ParseColor32("255,128,0,255", out Color color));
        Assert.Equal(Color.FromBytes(255, 128, 0), color);
        Assert.False(XMLUtil.ParseColor("red", out color));
        Assert.Equal(Color.White, color);
    }

    [Fact]
    public void Byte_lists_are_restored_or_refused()
    {
        // The first number is the count of bytes, here 2.
        Assert.Equal("2 1 -2 ", XMLUtil.ByteBufferToString([1, -2]));
        Assert.Equal([1, -2], XMLUtil.StringToByteBuffer("2 1 -2 ")!);
        // The count promises far more values than follow.
        Assert.Null(XMLUtil.StringToByteBuffer("2000000000 1"));
        Assert.Null(XMLUtil.StringToByteBuffer("1 300"));
    }

    [Fact]
    public void An_invalid_document_is_empty_and_its_error_located()
    {
        var logLines = new List<string>();
        void CollectLine(LogLevel level, string text) => logLines.Add(text);
        Log.Written += CollectLine;
        // The end tag on the second line meets a ROW that is still open, hence the 2 in the logged
        // position.
        Assert.Empty(new XMLDoc("<db>\n<ROW></db>", textXML: true).SelectNodes("/db/ROW"));
        Log.Written -= CollectLine;
        Assert.StartsWith("XML text(2,", Assert.Single(logLines));

        Settings.Current = new Settings(null);
        XMLUtil.Save("key", new XMLDoc("<db><ROW A='1'/><ROW A='2'/></db>", textXML: true).GetDocument());
        Assert.Equal(["1", "2"], XMLUtil.Load("key")!.SelectNodes("/db/ROW").Select(row => row.GetAttribute("A")));
        Assert.Null(XMLUtil.Load("nothing"));
    }
}
