using System.Runtime.InteropServices;
using System.Text;
using Microsoft.Data.Sqlite;

namespace Plumefrolic.Server;

/// <summary>A row of the accounts, with the seal that says whether it is whole.</summary>
/// <param name="Content">As it lies there: damaged text may be no text at all.</param>
/// <param name="Sum">Null for rows from before there were seals.</param>
readonly record struct SealedRecord(long Player, string Kind, long Id, byte[] Content, long? Sum)
{
    /// <summary>Longer records would take too long to try.</summary>
    const int LongestHealed = 4000;

    public string Text => Encoding.UTF8.GetString(Content);

    public bool IsWhole => Sum is { } sum ? sum == Seal.Of(Player, Kind, Id, Content) : Health.IsReadable(Kind, Text);

    /// <summary>Finds the one bit that the disk has changed, wherever it is.</summary>
    /// <returns>The record as it was stored; null if more is wrong with it.</returns>
    public SealedRecord? Heal()
    {
        if (IsWhole) return this;
        if (Sum is not { } sum) return null;
        long[] numbers = [Player, Id];
        char[] kind = [.. Kind];
        byte[] content = [.. Content];
        bool isHealed = Heal(MemoryMarshal.AsBytes(numbers.AsSpan())) || Heal(MemoryMarshal.AsBytes(kind.AsSpan()))
            || content.Length <= LongestHealed && Heal(content);
        return isHealed ? new SealedRecord(numbers[0], new string(kind), numbers[1], content, sum) : null;

        bool Heal(Span<byte> part)
        {
            for (int bit = 0; bit < part.Length * 8; bit++)
            {
                part[bit / 8] ^= (byte)(1 << bit % 8);
                if (Seal.Of(numbers[0], kind, numbers[1], content) == sum) return true;
                part[bit / 8] ^= (byte)(1 << bit % 8);
            }
            return false;
        }
    }

    /// <param name="which">Such as "WHERE player = $1".</param>
    /// <exception cref="SqliteException">Somewhere on the way the file can't be read.</exception>
    public static IEnumerable<SealedRecord> Read(SqliteConnection database, string which, params object[] values)
    {
        string sum = Store.Has(database, "record", "sum") ? "sum" : "NULL";
        using SqliteCommand select = Store.Command(database,
            $"SELECT player, coalesce(kind, ''), id, CAST(coalesce(content, '') AS BLOB), {sum} FROM record {which}", values);
        using SqliteDataReader rows = select.ExecuteReader();
        while (rows.Read())
            yield return new SealedRecord(rows.GetInt64(0), rows.GetString(1), rows.GetInt64(2), (byte[])rows[3],
                rows.IsDBNull(4) ? null : rows.GetInt64(4));
    }
}
