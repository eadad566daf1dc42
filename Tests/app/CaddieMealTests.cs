using NetMessage;

namespace Plumefrolic.Tests;

public sealed class CaddieMealTests : ConnectedLobbyTest
{
    /// <summary>A fully grown caddie has no next step, and stays at the table.</summary>
    [Theory]
    [InlineData(1, 10, UICharacterCaddie.STATE.INFO)]
    [InlineData(5, 35, UICharacterCaddie.STATE.LEVELUP)]
    public void A_player_whose_caddie_is_full_sees_the_next_meal(byte rank, byte limit, UICharacterCaddie.STATE nextPanel)
    {
        CharacterSlotManager.Instance.SetCaddieInfo(
            new CADDIE_INFO { slotIndex = (byte)eCADDIE_TYPE.P01, rank = rank, level = (byte)(limit - 1) });
        UIWindowManager.Instance!.EnterMenu(eMENU_MODE.CADDIE);
        pilot.WaitUntil("the caddies are listed", static () => UICharacterCaddie.Instance != null);
        pilot.WaitSeconds(1f);
        pilot.TapInTurn("OnClickCaddieLevelUp");
        CharacterSlotManager.Instance.Change(eCADDIE_TYPE.P01, caddie => caddie.level = limit);
        pilot.WaitSeconds(0.3f);
        Assert.True(UICharacterCaddie.Instance!.m_Panels[(int)nextPanel].Object.Active);
    }
}
