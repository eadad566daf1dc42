namespace Q4;

/// <summary>Names the column that fills a field of a table record; case-sensitive. Several names are alternatives.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class ExcelKeyAttribute(params string[] columns) : Attribute
{
    public IReadOnlyList<string> Columns => columns;
}
