using System.Runtime.InteropServices;
using System.Text;
using Microsoft.Data.Sqlite;

namespace Plumefrolic.Server;

/// <summary>A row of an account, with the checksum that shows whether it is intact.</summary>
/// <param name="Content">The bytes as they are stored, because damaged text may not be valid text.</param>
/// <param name="Sum">Null for rows that were stored before there were checksums.</param>
readonly record struct ChecksummedRecord(long Player, string Kind, long Id, byte[] Content, long? Sum)
{
    /// <summary>In bytes. Trying all bits of a longer record would take too long.</summary>
    const int MaxRepairableLength = 4000;

    public string Text => Encoding.UTF8.GetString(Content);

    public bool IsIntact =>
        Sum is { } sum ? sum == RecordChecksum.Compute(Player, Kind, Id, Content) : DatabaseIntegrity.IsReadable(Kind, Text);

    /// <summary>Finds and corrects a single bit that the disk has changed.</summary>
    /// <returns>The record as it was stored; null if more than one bit is wrong.</returns>
    public ChecksummedRecord? Repair()
    {
        if (IsIntact) return this;
        if (Sum is not { } sum) return null;
        long[] numbers = [Player, Id];
        char[] kind = [.. Kind];
        byte[] content = [.. Content];
        bool isRepaired = Repair(MemoryMarshal.AsBytes(numbers.AsSpan())) || Repair(MemoryMarshal.AsBytes(kind.AsSpan()))
            || content.Length <= MaxRepairableLength && Repair(content);
        return isRepaired ? new ChecksummedRecord(numbers[0], new string(kind), numbers[1], content, sum) : null;

        bool Repair(Span<byte> part)
        {
            for (int bit = 0; bit < part.Length * 8; bit++)
            {
                part[bit / 8] ^= (byte)(1 << bit % 8);
                if (RecordChecksum.Compute(numbers[0], kind, numbers[1], content) == sum) return true;
                part[bit / 8] ^= (byte)(1 << bit % 8);
            }
            return false;
        }
    }

    /// <param name="condition">The SQL condition, such as "WHERE player = $1".</param>
    /// <exception cref="SqliteException">The file can't be read any further.</exception>
    public static IEnumerable<ChecksummedRecord> Read(SqliteConnection database, string condition, params object[] values)
    {
        string sum = Store.Exists(database, "record", "sum") ? "sum" : "NULL";
        using SqliteCommand select = Store.CreateCommand(database,
            $"SELECT player, coalesce(kind, ''), id, CAST(coalesce(content, '') AS BLOB), {sum} FROM record {condition}", values);
        using SqliteDataReader rows = select.ExecuteReader();
        while (rows.Read())
            yield return new ChecksummedRecord(rows.GetInt64(0), rows.GetString(1), rows.GetInt64(2), (byte[])rows[3],
                rows.IsDBNull(4) ? null : rows.GetInt64(4));
    }
}
