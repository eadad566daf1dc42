using System.Numerics;
using NetMessage;
using Q4;

namespace Plumefrolic.Tests;

/// <summary>A caddie that has grown up shows itself in the middle of the lobby's stage.</summary>
public sealed class CaddieStageTests : ConnectedLobby
{
    static Vector3 Place => CPetManager.PetOutGameInstance()!.Transform.Position;

    [Fact]
    public void News_behind_the_window_of_a_grown_caddie_leaves_it_in_the_middle()
    {
        CharacterSlotManager.Instance.SetCaddieInfo(new CADDIE_INFO { slotIndex = (byte)eCADDIE_TYPE.P01, rank = 2, level = 10 });
        UIWindowManager.Instance!.EnterMenu(eMENU_MODE.CADDIE);
        pilot.Until("the caddies are listed", static () => UICharacterCaddie.Instance != null);
        pilot.Seconds(1f);
        Vector3 aside = Place;
        UIPopupBase grown = UIWindowManager.Instance.ShowCaddieEvolutionResult(eCADDIE_TYPE.P01)!;
        Vector3 middle = Place;
        Assert.NotEqual(aside, middle);
        Changes.Mark();
        pilot.Seconds(0.5f);
        Assert.Equal(middle, Place);
        grown.OnClose();
        pilot.Seconds(0.5f);
        Assert.Equal(aside, Place);
    }
}
