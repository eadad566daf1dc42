namespace Q4;

/// <summary>Reads all tables of the game. A record class names the column of each field with <see cref="ExcelKeyAttribute"/>.</summary>
public static class BinaryParser
{
    public const string BINARY_FILE_FORMAT = ".bytes";

    /// <summary>Collects the names of missing tables while many are loaded; if null, each one is logged separately.</summary>
    internal static List<string>? MissingTables { get; set; }

    public static bool Exists(string tableName) => Assets.HasFile(GetTablePath(tableName));

    static string GetTablePath(string tableName) => PathData.DATA_PATH + tableName + BINARY_FILE_FORMAT;

    /// <summary>
    /// The rows of a table in order. If the table is missing or damaged, there are none, and both the player and the log are told.
    /// </summary>
    /// <param name="autoArray">Collects the columns NAME_1, NAME_2 and so on in the array field that is bound to NAME.</param>
    public static List<T> StartLoadData<T>(string tableName, bool autoArray = false) where T : new()
    {
        if (Assets.FindFile(GetTablePath(tableName)) is not { } file)
        {
            if (MissingTables is { } missingTables) missingTables.Add(tableName);
            else Log.Warn($"There is no table {tableName}.");
            return [];
        }
        try
        {
            return LoadFileToList<T>(file.ReadBytes(), tableName, autoArray);
        }
        catch (Exception exception) when (exception is InvalidDataException or IOException)
        {
            ReportDamagedTable(tableName, exception.Message);
            return [];
        }
    }

    /// <summary>Tells the player and the log what is wrong with a table.</summary>
    internal static void ReportDamagedTable(string tableName, string fault)
    {
        Log.Error(fault);
        UIWindowManager.Instance?.ShowMessagePopup($"{tableName} parse error\n{fault}");
    }

    /// <exception cref="InvalidDataException">The table is damaged or doesn't fit the record.</exception>
    public static List<T> LoadFileToList<T>(byte[] bytes, string tableName, bool autoArray = false) where T : new()
    {
        long row = 0;
        string column = "none";
        try
        {
            var cells = new TableCells(bytes);
            var binding = new RecordBinding(typeof(T), cells.Columns, autoArray);
            var records = new List<T>((int)cells.Rows);
            for (row = 1; row <= cells.Rows; row++)
            {
                object record = new T();
                for (int i = 0; i < cells.Columns.Length; i++)
                {
                    column = cells.Columns[i].AttributeString;
                    TableType type = cells.Columns[i].DataType;
                    if (binding.Slots[i] is not { } slot) cells.Skip(type);
                    else if (cells.Read(type) is { } value) slot.Store(record, value);
                }
                records.Add((T)record);
            }
            for (int i = 0; i < cells.Columns.Length; i++)
                if (binding.Slots[i] is { UnknownNames.Count: > 0 } slot)
                    Log.Warn($"{tableName}, column {cells.Columns[i].AttributeString}: unknown {string.Join(", ", slot.UnknownNames)}.");
            return records;
        }
        catch (Exception exception) when (exception is InvalidDataException or FormatException or ArgumentException or OverflowException
            or InvalidCastException)
        {
            throw new InvalidDataException($"{tableName}, row {row}, column {column}: {exception.Message}", exception);
        }
    }
}
