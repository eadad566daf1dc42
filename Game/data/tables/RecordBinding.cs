using System.Reflection;

namespace Q4;

/// <summary>Maps the columns of a table to the fields of a record. If several fields name the same column, the first one gets it.</summary>
sealed class RecordBinding
{
    readonly Dictionary<string, FieldInfo> fields = [];
    readonly Dictionary<string, int> lengths = [];
    readonly bool autoArray;

    /// <param name="autoArray">Collects the columns NAME_1, NAME_2 and so on in the array field that is bound to NAME.</param>
    public RecordBinding(Type record, DataHeader[] columns, bool autoArray)
    {
        this.autoArray = autoArray;
        foreach (FieldInfo field in record.GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic))
            foreach (ExcelKeyAttribute key in field.GetCustomAttributes<ExcelKeyAttribute>())
                foreach (string column in key.Columns) fields.TryAdd(column, field);
        Slots = [.. columns.Select(SlotOf)];
    }

    /// <summary>One for each column; null if no field uses it.</summary>
    public RecordSlot?[] Slots { get; }

    RecordSlot? SlotOf(DataHeader column)
    {
        if (!Enum.IsDefined(column.DataType)) return null; // such a column holds no values and doesn't count as a numbered one
        if (autoArray && ArrayName(column.AttributeString) is { } name && fields.TryGetValue(name, out FieldInfo? array))
        {
            int index = lengths.GetValueOrDefault(name);
            lengths[name] = index + 1;
            return new ElementSlot(array, index, () => lengths[name]);
        }
        return fields.TryGetValue(column.AttributeString, out FieldInfo? field) ? RecordSlot.For(field, column.DataType) : null;
    }

    static string? ArrayName(string column)
    {
        int end = column.LastIndexOf('_');
        return end > 0 && int.TryParse(column.AsSpan(end + 1), out _) ? column[..end] : null;
    }
}
