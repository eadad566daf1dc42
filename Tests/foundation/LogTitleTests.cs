namespace Plumefrolic.Tests;

public sealed class LogTitleTests : WorldTest
{
    [Fact]
    public void The_testers_log_has_titled_lines_while_it_listens()
    {
        DebugHook.Instance.Clear();
        DebugHook.Instance.Enable();
        try
        {
            LogManager.Instance.CustomLog(eLOG_TITLE.AI, "over the pond");
            LogManager.Instance.CustomLog(eLOG_TITLE.NONE, "to nobody");
        }
        finally
        {
            DebugHook.Instance.Disable();
        }
        LogManager.Instance.CustomLog(eLOG_TITLE.AI, "too late");
        Assert.EndsWith(" over the pond", Assert.Single(DebugHook.Instance.GetLines()).m_strlogText);
    }
}
