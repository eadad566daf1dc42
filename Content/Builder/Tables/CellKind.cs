using System.Globalization;
using System.Numerics;
using System.Security.Cryptography;
using System.Text;

namespace Plumefrolic.Content;

/// <summary>
/// The type of a column's cells, named as in code: "int", "text", "eITEM_TYPE", "vector"; "[]" makes it a list separated by blanks. Checks
/// each cell and writes it in the game's format.
/// </summary>
sealed class CellKind
{
    /// <summary>A text that must be a key of the text tables.</summary>
    public const string TextKey = "key";

    /// <summary>The name of a picture, whatever folder contains it.</summary>
    public const string Picture = "picture";

    static readonly Dictionary<string, CellKind> SimpleKinds = new()
    {
        ["bool"] = new(TableType.Boolean, (file, text) => file.Write(ParseBool(text))),
        ["char"] = new(TableType.Char, (file, text) => file.Write((ushort)ParseLetter(text))),
        ["sbyte"] = new(TableType.SByte, (file, text) => file.Write(ParseNumber<sbyte>(text))),
        ["byte"] = new(TableType.Byte, (file, text) => file.Write(ParseNumber<byte>(text))),
        ["short"] = new(TableType.Int16, (file, text) => file.Write(ParseNumber<short>(text))),
        ["ushort"] = new(TableType.UInt16, (file, text) => file.Write(ParseNumber<ushort>(text))),
        ["int"] = new(TableType.Int32, (file, text) => file.Write(ParseNumber<int>(text))),
        ["uint"] = new(TableType.UInt32, (file, text) => file.Write(ParseNumber<uint>(text))),
        ["long"] = new(TableType.Int64, (file, text) => file.Write(ParseNumber<long>(text))),
        ["ulong"] = new(TableType.UInt64, (file, text) => file.Write(ParseNumber<ulong>(text))),
        ["float"] = new(TableType.Single, (file, text) => file.Write(ParseNumber<float>(text))),
        ["double"] = new(TableType.Double, (file, text) => file.Write(ParseNumber<double>(text))),
        ["date"] = new(TableType.DateTime, (file, text) => file.Write(ParseDate(text).Ticks)),
        ["text"] = new(TableType.String, WriteText),
        [TextKey] = new(TableType.String, WriteText),
        [Picture] = new(TableType.String, WriteText),
        ["vector"] = new(TableType.Vector3, WriteVector),
    };

    static readonly ILookup<string, Type> Enumerations =
        new[] { typeof(eITEM_TYPE).Assembly, typeof(PathData).Assembly }
            .SelectMany(assembly => assembly.GetTypes()).Where(type => type.IsEnum).ToLookup(type => type.Name);

    /// <summary>Changes whenever an enumeration's members change, because formerly valid cells may then be invalid.</summary>
    public static int Version { get; } = BitConverter.ToInt32(SHA256.HashData(Encoding.UTF8.GetBytes(string.Join('\n', Enumerations
        .SelectMany(static types => types).Select(static type => $"{type} {string.Join(' ', Enum.GetNames(type))}")
        .Order(StringComparer.Ordinal)))));

    readonly Action<BinaryWriter, string> write;

    CellKind(TableType type, Action<BinaryWriter, string> write) => (Type, this.write) = (type, write);

    public TableType Type { get; }

    /// <exception cref="FormatException">Nothing has this name.</exception>
    public static CellKind Named(string name)
    {
        if (SimpleKinds.TryGetValue(name, out CellKind? kind)) return kind;
        if (name.EndsWith("[]", StringComparison.Ordinal))
        {
            CellKind element = Named(name[..^2]);
            return element.Type == TableType.Enum
                ? new CellKind(TableType.EnumArray, (file, text) => WriteList(file, text, element))
                : new CellKind(TableType.Array, (file, text) => WriteList(file, text == "" ? throw Empty() : text, element));
        }
        return Enumerations[name].ToList() switch
        {
            [var enumeration] => new CellKind(TableType.Enum, (file, text) => WriteMember(file, text, enumeration)),
            [] => throw new FormatException($"there is no type '{name}'"),
            _ => throw new FormatException($"several enumerations are named '{name}'"),
        };
    }

    /// <exception cref="FormatException">The cell doesn't hold such a value.</exception>
    public void Write(BinaryWriter file, string text) => write(file, text);

    static FormatException Empty() => new("a list needs at least one value: the game reads an empty one as 0");

    /// <summary>An empty cell is 0.</summary>
    static T ParseNumber<T>(string text) where T : struct, INumber<T>, IMinMaxValue<T> =>
        text == "" ? T.Zero
        : T.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out T value) ? value
        : throw new FormatException($"'{text}' isn't a valid {typeof(T).Name} ({T.MinValue} to {T.MaxValue})");

    static char ParseLetter(string text) => text.Length == 1 ? text[0] : throw new FormatException($"'{text}' isn't a single letter");

    static DateTime ParseDate(string text) => DateTime.TryParse(text, CultureInfo.InvariantCulture, out DateTime date) ? date
        : throw new FormatException($"'{text}' isn't a date like 2025-03-31 18:00");

    static bool ParseBool(string text) => text switch
    {
        "" or "0" or "false" or "FALSE" => false,
        "1" or "true" or "TRUE" => true,
        _ => throw new FormatException($"'{text}' is neither true nor false"),
    };

    static void WriteText(BinaryWriter file, string text)
    {
        byte[] bytes = Encoding.Unicode.GetBytes(text);
        if (bytes.Length > short.MaxValue) throw new FormatException($"the text has {text.Length} characters; there is room for 16383");
        file.Write((short)bytes.Length);
        file.Write(bytes);
    }

    static void WriteVector(BinaryWriter file, string text)
    {
        string[] parts = text.Split([' ', ','], StringSplitOptions.RemoveEmptyEntries);
        if (parts.Length != 3) throw new FormatException($"'{text}' isn't three numbers");
        foreach (string part in parts) ParseNumber<float>(part);
        WriteText(file, $"({string.Join(',', parts)})");
    }

    /// <summary>An empty cell leaves the record's own value.</summary>
    static void WriteMember(BinaryWriter file, string text, Type enumeration)
    {
        if (text != "" && !EnumNames.GetMembers(enumeration).ContainsKey(text))
            throw new FormatException($"{enumeration.Name} has no '{text}'");
        WriteText(file, text);
    }

    static void WriteList(BinaryWriter file, string text, CellKind element)
    {
        string[] parts = text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        foreach (string part in parts) element.Write(new BinaryWriter(Stream.Null), part);
        if (element.Type == TableType.Boolean) parts = [.. parts.Select(part => ParseBool(part) ? "true" : "false")];
        WriteText(file, string.Join(' ', parts));
    }
}
