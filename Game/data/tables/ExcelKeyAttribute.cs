namespace Q4;

/// <summary>
/// Names the column that fills a field of a table record; letter case counts. Several names are several possible columns.
/// </summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class ExcelKeyAttribute(params string[] columns) : Attribute
{
    public IReadOnlyList<string> Columns => columns;
}
