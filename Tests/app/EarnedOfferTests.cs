using NetMessage;
using Q4;

namespace Plumefrolic.Tests;

public sealed class EarnedOfferTests : ConnectedLobby
{
    static ConditionPackageManager Offers => ConditionPackageManager.Instance;

    static CONDITION_PACKAGE_INFO Earned(int offer, DateTime opened) => new() { packageId = offer, conditionValue = 10, startDate = opened.DBTIMESTAMP() };

    /// <summary>The lobby asks when it opens, and so does each window that closes in it.</summary>
    [Fact]
    public void An_offer_is_opened_once_and_then_the_next()
    {
        Offers.SetServerInfo([Earned(1, TimeManager.INIT_SERVER_TIME_VALUE), Earned(3, TimeManager.INIT_SERVER_TIME_VALUE)]);
        int Asked()
        {
            for (int i = 0; i < 2; i++) Offers.CheckShowConditionPackage(eMENU_MODE.LOBBY);
            return said.Count(static word => word == $"{eSERVER_GAME_REQ.GAME_REQ_CONDITION_PACKAGE_OPEN}");
        }
        Assert.Equal(1, Asked());
        Offers.SetServerData(Earned(1, TimeManager.Instance.GetCurrentTime()));
        Assert.Equal(2, Asked());
    }
}
