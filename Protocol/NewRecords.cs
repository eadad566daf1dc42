namespace NetMessage;

/// <summary>Creates arrays that are filled with new records. Their lengths are part of the wire format.</summary>
static class NewRecords
{
    public static T[] Array<T>(int length) where T : new()
    {
        var records = new T[length];
        for (int i = 0; i < length; i++) records[i] = new T();
        return records;
    }

    public static T[,] Matrix<T>(int rows, int columns) where T : new()
    {
        var records = new T[rows, columns];
        for (int row = 0; row < rows; row++)
            for (int column = 0; column < columns; column++) records[row, column] = new T();
        return records;
    }
}
