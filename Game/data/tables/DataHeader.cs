namespace Q4;

/// <summary>A column of a table file.</summary>
public readonly record struct DataHeader(string AttributeString, TableType DataType);
