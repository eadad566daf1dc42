namespace Plumefrolic;

/// <summary>A line of the credits.</summary>
public sealed class StaffData
{
    [ExcelKey("credit_content")] public string credit_content = "";

    /// <summary>The table writes an empty line as a break.</summary>
    public string Text => credit_content.Contains(@"\n") ? "" : credit_content;
}
