namespace Plumefrolic.Tests;

public sealed class WebUtilTests
{
    [Theory]
    [InlineData("c3A9", new byte[] { 0xC3, 0xA9 })]
    [InlineData("xz7", new byte[] { 0 })] // no hexadecimal digits, and one too many
    public void Hexadecimal_text_is_read_whatever_it_holds(string hex, byte[] bytes) => Assert.Equal(bytes, WebUtil.HexToBytes(hex));

    [Fact]
    public void Text_is_restored_from_Base64_and_anything_else_is_empty()
    {
        Assert.Equal("Fünf Vögel", WebUtil.Base64ToString(WebUtil.StringToBase64("Fünf Vögel")));
        Assert.Empty(WebUtil.Base64ToByte("no?"));
    }
}
