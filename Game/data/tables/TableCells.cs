using System.Buffers.Binary;
using System.Text;

namespace Q4;

/// <summary>Reads the values of a table file one by one, in stored order.</summary>
sealed class TableCells
{
    readonly byte[] data;
    int position = BinaryHeader.Size;

    public TableCells(byte[] data)
    {
        this.data = data;
        if (data.Length < BinaryHeader.Size) throw UnexpectedEnd();
        var header = BinaryHeader.Read(data);
        Columns = new DataHeader[header.DataHeaderLength];
        for (int i = 0; i < Columns.Length; i++)
        {
            int length = ReadBytes(1)[0];
            string name = Encoding.UTF8.GetString(ReadBytes(length));
            Columns[i] = new DataHeader(name, (TableType)ReadBytes(1)[0]);
        }
        Rows = header.DataLength;
        if (Rows * Math.Max(1L, Columns.Sum(column => GetMinBytes(column.DataType))) > data.Length - position) throw UnexpectedEnd();
    }

    public DataHeader[] Columns { get; }

    public long Rows { get; }

    /// <summary>The next value, or null for a kind of column that holds none.</summary>
    public object? Read(TableType type) => type switch
    {
        TableType.Boolean => ReadBytes(1)[0] != 0,
        TableType.Char => (char)BinaryPrimitives.ReadUInt16LittleEndian(ReadBytes(2)),
        TableType.SByte => (sbyte)ReadBytes(1)[0],
        TableType.Byte => ReadBytes(1)[0],
        TableType.Int16 => BinaryPrimitives.ReadInt16LittleEndian(ReadBytes(2)),
        TableType.UInt16 => BinaryPrimitives.ReadUInt16LittleEndian(ReadBytes(2)),
        TableType.Int32 => BinaryPrimitives.ReadInt32LittleEndian(ReadBytes(4)),
        TableType.UInt32 => BinaryPrimitives.ReadUInt32LittleEndian(ReadBytes(4)),
        TableType.Int64 or TableType.DateTime => BinaryPrimitives.ReadInt64LittleEndian(ReadBytes(8)),
        TableType.UInt64 => BinaryPrimitives.ReadUInt64LittleEndian(ReadBytes(8)),
        TableType.Single => BinaryPrimitives.ReadSingleLittleEndian(ReadBytes(4)),
        TableType.Double => BinaryPrimitives.ReadDoubleLittleEndian(ReadBytes(8)),
        >= TableType.String and <= TableType.EnumArray => Encoding.Unicode.GetString(ReadText()),
        _ => null,
    };

    public void Skip(TableType type)
    {
        if (type is >= TableType.String and <= TableType.EnumArray) ReadText();
        else ReadBytes(GetMinBytes(type));
    }

    static int GetMinBytes(TableType type) => type switch
    {
        TableType.Boolean or TableType.SByte or TableType.Byte => 1,
        TableType.Char or TableType.Int16 or TableType.UInt16 or (>= TableType.String and <= TableType.EnumArray) => 2,
        TableType.Int32 or TableType.UInt32 or TableType.Single => 4,
        TableType.Int64 or TableType.UInt64 or TableType.Double or TableType.DateTime => 8,
        _ => 0,
    };

    ReadOnlySpan<byte> ReadText()
    {
        int length = BinaryPrimitives.ReadInt16LittleEndian(ReadBytes(2));
        if (length < 0) throw new InvalidDataException($"a text can't have {length} bytes");
        return ReadBytes(length);
    }

    ReadOnlySpan<byte> ReadBytes(int count)
    {
        if (count > data.Length - position) throw UnexpectedEnd();
        position += count;
        return data.AsSpan(position - count, count);
    }

    static InvalidDataException UnexpectedEnd() => new("the file ends too early");
}
