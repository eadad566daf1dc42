namespace Plumefrolic.Tests;

public sealed class TextTests : WorldTest
{
    [Fact]
    public void Texts_follow_the_language_and_fall_back_to_English()
    {
        using var content = new PackedContent(
            ("texts/1_UI.csv", "KEY,ENG,GER\nOK,Fine,Gut\nFAR,{0} {m},\nNEAR,Within 10 {m},\n"),
            ("texts/2_CHARACTER.csv", "KEY,ENG\nWREN,Wren\n"));
        Assert.Empty(content.Errors);

        CTextData texts = CTextData.Instance;
        texts.Parse();
        Assert.Equal("Fine", CTextData.GetText("OK"));
        Assert.Equal("243 yd", CTextData.GetTextFormat("FAR", 243));
        Assert.Equal("Within 10.9 yd", CTextData.GetText("NEAR"));
        Assert.Equal("FormatError : FAR", CTextData.GetTextFormat("FAR"));
        Assert.Equal("", CTextData.GetText("NOWHERE"));

        texts.Parse(); // with all other tables
        texts.ChangeLanguage(GameOptionManager.eLanguage.ger);
        Assert.Equal(("Gut", "Wren"), (CTextData.GetText("OK"), CTextData.GetText("WREN")));

        CTextData.Delete();
        GameOptionManager.Instance.Language = GameOptionManager.eLanguage.ger;
        CTextData.Instance.Parse();
        Assert.Equal(("Gut", "Wren"), (CTextData.GetText("OK"), CTextData.GetText("WREN")));
    }

    [Theory]
    [InlineData(1, "1 hole, 0.5 left")]
    [InlineData(2, "2 holes, 0.5 left")]
    [InlineData("1", "1 hole, 0.5 left")]
    public void Words_follow_the_number_that_is_filled_in(object holes, string told)
    {
        using var content = new PackedContent(("texts/1_UI.csv", "KEY,ENG\nHOLES,\"{0} {0:hole|holes}, {1:0.#} left\"\n"));
        CTextData.Instance.Parse();
        Assert.Equal(told, CTextData.GetTextFormat("HOLES", holes, 0.52f));
    }

    [Fact]
    public void Keys_that_are_missing_twice_there_or_half_translated_are_refused()
    {
        using var content = new PackedContent(
            ("texts/1_UI.csv", "KEY,ENG,GER\nOK,Fine,Gut\nFAR,{0} {m},weit\n"),
            ("texts/2_CHARACTER.csv", "KEY,ENG\nOK,Fine\nEMPTY,\n"),
            ("tables/T.csv", "NAME:key\nOK\nGONE\n"),
            ("../Game/Talk.cs", "[TextKey] const string Hello = \"HELLO\";\nvoid Say([TextKey] string key, int n) { }\n\n"
                + "Say(\"BYE\", 1);"));
        Assert.Equal(
            [
                "Content/tables/T.csv(3): column NAME:key: there is no text 'GONE'.",
                "Content/texts/1_UI.csv(3): FAR: the placeholders aren't those of the English text.",
                "Content/texts/2_CHARACTER.csv(2): OK is there already: texts/1_UI.csv(2).",
                "Content/texts/2_CHARACTER.csv(3): EMPTY has no English text.",
                "Game/Talk.cs(1): there is no text 'HELLO'.",
                "Game/Talk.cs(4): there is no text 'BYE'.",
            ],
            content.Errors);
    }
}
