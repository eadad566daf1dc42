namespace Plumefrolic;

/// <summary>What a kind of report carries, and whether players are asked for it at all.</summary>
public sealed class LogReport
{
    [ExcelKey("ID")] public LOGREPORT_TYPE id;
    [ExcelKey("SCREENSHOT")] public bool screenshot;
    [ExcelKey("FILE")] public bool file;
    [ExcelKey("ENABLE")] public bool enable;
}
