using Engine;
using vexa;

namespace Plumefrolic.Tests;

public sealed class PlatformAccountTests : WorldTest
{
    [Fact]
    public void An_account_that_can_not_be_read_for_a_moment_is_not_replaced()
    {
        PlatformAccount account = PlatformAccount.LoadOrCreate();
        using (File.Open(Path.Combine(AppFolders.Data, "account"), FileMode.Open, FileAccess.ReadWrite, FileShare.None))
            Assert.Throws<IOException>(PlatformAccount.LoadOrCreate);
        Assert.Equal(account, PlatformAccount.LoadOrCreate());
    }
}
