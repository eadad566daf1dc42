using NetMessage;

namespace Plumefrolic.Tests;

public sealed class CaddieMealTests : ConnectedLobby
{
    /// <summary>A fully grown caddie has no next step, and stays at the table.</summary>
    [Theory]
    [InlineData(1, 10, UICharacterCaddie.STATE.INFO)]
    [InlineData(5, 35, UICharacterCaddie.STATE.LEVELUP)]
    public void A_player_whose_caddie_is_full_sees_the_next_meal(byte rank, byte limit, UICharacterCaddie.STATE next)
    {
        CharacterSlotManager.Instance.SetCaddieInfo(
            new CADDIE_INFO { slotIndex = (byte)eCADDIE_TYPE.P01, rank = rank, level = (byte)(limit - 1) });
        UIWindowManager.Instance!.EnterMenu(eMENU_MODE.CADDIE);
        pilot.Until("the caddies are listed", static () => UICharacterCaddie.Instance != null);
        pilot.Seconds(1f);
        pilot.Touch("OnClickCaddieLevelUp");
        CharacterSlotManager.Instance.Change(eCADDIE_TYPE.P01, caddie => caddie.level = limit);
        pilot.Seconds(0.3f);
        Assert.True(UICharacterCaddie.Instance!.m_Panels[(int)next].Object.Active);
    }
}
