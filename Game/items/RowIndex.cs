namespace Q4;

/// <summary>Indexes the rows of tables by their keys.</summary>
static class RowIndex
{
    /// <summary>The first row of a key stays.</summary>
    public static void AddRows<TKey, TRow>(this Dictionary<TKey, TRow> index, IEnumerable<TRow> rows, Func<TRow, TKey> key)
        where TKey : notnull
    {
        foreach (TRow row in rows) index.TryAdd(key(row), row);
    }

    /// <summary>
    /// A repeated key is an error in the table. It is logged and shown to the player, and the rest of the table is ignored.
    /// </summary>
    public static void AddUniqueRows<TKey, TRow>(this Dictionary<TKey, TRow> index, string table, Func<TRow, TKey> key)
        where TKey : notnull where TRow : new()
    {
        foreach (TRow row in BinaryParser.StartLoadData<TRow>(table))
        {
            if (index.TryAdd(key(row), row)) continue;
            Log.Error($"{table} has two rows for {key(row)}.");
            UIWindowManager.Instance?.ShowMessagePopup($"{table} parse error\n{key(row)}");
            return;
        }
    }
}
