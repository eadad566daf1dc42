using Engine;
using NetMessage;
using Q4;

namespace Plumefrolic.Pilot;

/// <summary>Lets another caddie walk with the leader, buys it a hat, and looks whether both are remembered.</summary>
sealed class CaddieFriends : Scenario
{
    const eCADDIE_TYPE Dumpling = eCADDIE_TYPE.P05;
    const int StrawHat = 700511;

    public override string Name => "friends";

    public override string Summary => "a caddie changes its golfer, gets a hat, and keeps both until the next login";

    static CharacterSlotManager Golfers => CharacterSlotManager.Instance;

    static int Hat => InventoryManager.Instance.GetCaddieCostumeEquipTableID(Dumpling, eCADDIE_COSTUME.HEAD);

    public override string Fly(GamePilot pilot)
    {
        pilot.StartServer();
        Newcomer.EnterLobby(pilot, eCHAR_TYPE.D01, "Larks");
        pilot.Seconds(1.5f);
        pilot.Tap("OnClickShowCharacter");
        pilot.Until("the golfers stand there", static () => SceneObject.Find("UI_Character") is not null);
        pilot.Seconds(1.5f);
        pilot.Tap("OnClickToCaddieSelect");
        pilot.Until("the caddies are listed", static () => SceneObject.Find($"Caddie{Dumpling}") is not null);
        pilot.Seconds(1.5f);
        pilot.Picture("nib");
        pilot.Tap("CaddieP03");
        pilot.Seconds(1f);
        pilot.Picture("stranger");
        pilot.Tap($"Caddie{Dumpling}");
        pilot.Seconds(1f);
        pilot.Tap("OnClickWalk");
        pilot.Until("it walks along", static () => Golfers.GetCaddieMatch(eCHAR_TYPE.D01) == Dumpling);
        pilot.Tap($"Costume{StrawHat}");
        pilot.Seconds(1f);
        pilot.Picture("price");
        pilot.Tap("UI_MessageBoxOK/OnClickConfirm");
        pilot.Until("the hat is bought", static () => InventoryManager.Instance.IsExistItemToScriptIdx(StrawHat));
        pilot.Seconds(1f);
        pilot.Tap($"Costume{StrawHat}");
        pilot.Until("the hat is on", static () => Hat == StrawHat);
        pilot.Seconds(1f);
        pilot.Picture("hat");

        pilot.Quit();
        Newcomer.ReturnToLobby(pilot);
        pilot.Seconds(2f);
        pilot.Picture("next-day");
        if (Golfers.GetCaddieMatch(eCHAR_TYPE.D01) != Dumpling || Hat != StrawHat) throw new PilotFault("The caddie has gone, or its hat.");
        return "Dumpling walks with Wren, in a straw hat";
    }
}
