using NetMessage;
using Q4;

namespace Plumefrolic.Tests;

public sealed class SeasonRoadTests : ConnectedLobby
{
    /// <summary>Behind the player's level lies the next one, for gems. Behind the last there is none.</summary>
    [Theory]
    [InlineData(12, 9, 9)]
    [InlineData(12, 12, 12)]
    [InlineData(30, 30, 29)]
    public void The_season_opens_where_the_player_goes_on(byte level, byte taken, int middle)
    {
        TimeManager.Instance.SetStartTimeAsLogin(new DateTime(2026, 3, 4, 12, 0, 0).DBTIMESTAMP());
        BirdiePassDataManager.Instance.SetServerInfo(new BIRDIE_PASS_INFO { birdiePassId = 16, seasonPoint = (level - 1) * 60, freeRewardLevel = taken }, []);
        UIWindowManager.Instance!.ChangeMenu(eMENU_MODE.BIRDIE_PASS);
        pilot.Until("the season is open", static () => UIWindowManager.Instance.GetMenu<UIBirdiePass>() is not null);
        Assert.Equal(middle, UIWindowManager.Instance.GetMenu<UIBirdiePass>()!.m_scrollRect.CurIndex);
    }
}
