namespace Plumefrolic;

/// <summary>What a type of report contains, and whether players are asked for it at all.</summary>
public sealed class LogReport
{
    [ExcelKey("ID")] public LOGREPORT_TYPE id;
    [ExcelKey("SCREENSHOT")] public bool screenshot;
    [ExcelKey("FILE")] public bool file;
    [ExcelKey("ENABLE")] public bool enable;
}
