using vexa;

namespace Plumefrolic.Tests;

public sealed class DataStoreTests
{
    [Theory]
    [InlineData("""{"lv":"3","vip":true,"n":2.5,"more":{"a":1}}""", "lv=3 vip=True n=2.5")]
    [InlineData("[1]", null)]
    [InlineData("{", null)]
    public void Stored_values_are_returned_as_text(string json, string? expected) =>
        Assert.Equal(expected, DataStore.Read(json) is { } data
            ? string.Join(' ', data.Select(static entry => $"{entry.Key}={entry.Value}")) : null);
}
