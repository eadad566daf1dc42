using System.Reflection;

namespace Q4;

/// <summary>Maps the columns of a table to the fields of a record. If several fields name the same column, the first one gets it.</summary>
sealed class RecordBinding
{
    readonly Dictionary<string, FieldInfo> fieldsByColumn = [];
    readonly Dictionary<string, int> arrayLengths = [];
    readonly bool autoArray;

    /// <param name="autoArray">Collects the columns NAME_1, NAME_2 and so on in the array field that is bound to NAME.</param>
    public RecordBinding(Type record, DataHeader[] columns, bool autoArray)
    {
        this.autoArray = autoArray;
        foreach (FieldInfo field in record.GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic))
            foreach (ExcelKeyAttribute excelKey in field.GetCustomAttributes<ExcelKeyAttribute>())
                foreach (string column in excelKey.Columns) fieldsByColumn.TryAdd(column, field);
        Slots = [.. columns.Select(CreateSlot)];
    }

    /// <summary>One for each column; null if no field uses it.</summary>
    public RecordSlot?[] Slots { get; }

    RecordSlot? CreateSlot(DataHeader column)
    {
        if (!Enum.IsDefined(column.DataType)) return null; // such a column holds no values and doesn't count as a numbered one
        if (autoArray && GetArrayName(column.AttributeString) is { } arrayName
            && fieldsByColumn.TryGetValue(arrayName, out FieldInfo? arrayField))
        {
            int index = arrayLengths.GetValueOrDefault(arrayName);
            arrayLengths[arrayName] = index + 1;
            return new ElementSlot(arrayField, index, () => arrayLengths[arrayName]);
        }
        return fieldsByColumn.TryGetValue(column.AttributeString, out FieldInfo? field) ? RecordSlot.Create(field, column.DataType) : null;
    }

    static string? GetArrayName(string column)
    {
        int separatorIndex = column.LastIndexOf('_');
        return separatorIndex > 0 && int.TryParse(column.AsSpan(separatorIndex + 1), out _) ? column[..separatorIndex] : null;
    }
}
