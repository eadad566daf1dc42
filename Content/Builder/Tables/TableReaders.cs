using System.Reflection;
using System.Text.RegularExpressions;

namespace Plumefrolic.Content;

/// <summary>
/// Finds out from the game's code which records read which table: <c>StartLoadData&lt;CCaddie&gt;("CADDIE_TABLE_data")</c>.
/// </summary>
sealed partial class TableReaders
{
    static readonly ILookup<string, Type> Types = typeof(PathData).Assembly.GetTypes().ToLookup(type => type.Name);

    /// <summary>The names of records by table; empty if a call doesn't name one.</summary>
    readonly ILookup<string, string> records;

    /// <summary>The server's source code, which names columns instead of records.</summary>
    readonly string serverCode;

    public TableReaders(SourceFolder sources)
    {
        records = Read(sources, "../Game").SelectMany(code => CallPattern().Matches(code))
            .ToLookup(call => call.Groups["table"].Value.ToUpperInvariant(), call => call.Groups["record"].Value);
        serverCode = string.Concat(Read(sources, "../Server"));
    }

    static IEnumerable<string> Read(SourceFolder sources, string folder) =>
        sources.Files(folder, "*.cs").Select(file => File.ReadAllText(sources.FullPath(file)));

    public bool IsReadByServer(string table) => serverCode.Contains($"TableRow.Read(\"{table}\")", StringComparison.Ordinal);

    /// <summary>The columns that nothing reads; none if it is unclear what reads the table.</summary>
    public IEnumerable<string> FindUnreadColumns(string table, IEnumerable<string> columns)
    {
        List<Type>[] readers = [.. records[table.ToUpperInvariant()].Select(record => Types[record].ToList())];
        if (readers.Length == 0 || !Array.TrueForAll(readers, types => types.Count == 1)) return [];
        HashSet<string> readColumns =
        [
            .. readers.SelectMany(types => types[0].GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic))
                .SelectMany(field => field.GetCustomAttributes<ExcelKeyAttribute>()).SelectMany(key => key.Columns),
        ];
        return columns.Where(column => !readColumns.Contains(column) && !readColumns.Contains(NumberSuffixPattern().Replace(column, ""))
            && !serverCode.Contains($"\"{column}\"", StringComparison.Ordinal));
    }

    [GeneratedRegex(@"((StartLoadData|Load)<(?<record>\w+)>|\w+>?)\(""(?<table>\w+)_data""", RegexOptions.IgnoreCase)]
    private static partial Regex CallPattern();

    [GeneratedRegex(@"_\d+$")]
    private static partial Regex NumberSuffixPattern();
}
