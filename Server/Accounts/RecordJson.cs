using System.Text.Json;

namespace Plumefrolic.Server;

/// <summary>Converts records to JSON with the names of their fields, for the database and for web pages.</summary>
static class RecordJson
{
    static readonly JsonSerializerOptions Options = new() { IncludeFields = true };

    public static string Write<T>(T record) => JsonSerializer.Serialize(record, Options);

    public static object? Read(string text, Type kind) => JsonSerializer.Deserialize(text, kind, Options);

    public static T Read<T>(string text) where T : class => JsonSerializer.Deserialize<T>(text, Options)!;
}
