/*
 * Walks one account through the caddie screens, the fitting room, the training popups and the
 * match room, then quits and logs in again to compare. Taps drive the game, while the properties
 * read the client's managers to show whether each tap had its effect. AssignCaddie serves both to
 * part a caddie from its golfer and to join one, depending on which caddie is selected. A wrong
 * result after training or after the restart ends the run with a PilotException.
 */
using Engine;
using NetMessage;
using Q4;

namespace Plumefrolic.Pilot;

/// <summary>
/// Gives the leader another caddie, buys it a hat, teaches it, chooses who plays matches, and checks that everything is remembered.
/// </summary>
sealed class CaddieChange : Scenario
{
    /// <summary>
    /// Also builds the name of the list entry: P05 gives "CaddieP05". As a constant it can be used
    /// in the static lambdas, which capture nothing.
    /// </summary>
    const eCADDIE_TYPE Dumpling = eCADDIE_TYPE.P05;
    const int StrawHat = 700511;

    public override string Name => "companions";

    public override string Summary =>
        "a caddie changes its golfer and gets a hat, another golfer plays matches, and all are found again at the next login";

    static CharacterSlotManager SlotManager => CharacterSlotManager.Instance;

    /// <summary>
    /// Read afresh from the inventory at each use, so the same property serves the wait after
    /// buying and the check after the restart.
    /// </summary>
    static int WornHat => InventoryManager.Instance.GetCaddieCostumeEquipTableID(Dumpling, eCADDIE_COSTUME.HEAD);

    /// <summary>
    /// The first place in the match deck decides who counts as the match golfer.
    /// </summary>
    static eCHAR_TYPE MatchGolfer => SlotManager.GetCharacterDeck(eDeckType.match)[0];

    public override string Run(GamePilot pilot)
    {
        pilot.StartServer();
        CommonSteps.EnterLobby(pilot, eCHAR_TYPE.D01, "Larks");
        pilot.WaitSeconds(1.5f);
        pilot.Tap("OnClickShowCharacter");
        pilot.WaitUntil("the golfers are shown", static () => SceneObject.Find("UI_Character") is not null);
        pilot.WaitSeconds(1.5f);
        pilot.Tap("OnClickToCaddieSelect");
        pilot.WaitUntil("the caddies are listed", static () => SceneObject.Find($"Caddie{Dumpling}") is not null);
        pilot.WaitSeconds(1.5f);
        pilot.TakePicture("nib");
        // Nib is still the selected caddie here and already walks with D01, so choosing that
        // golfer parts them; the wait below expects MAX, the value for no caddie.
        AssignCaddie(pilot, eCHAR_TYPE.D01);
        pilot.WaitUntil("Nib has no golfer", static () => SlotManager.GetCaddieMatch(eCHAR_TYPE.D01) == eCADDIE_TYPE.MAX);
        pilot.Press(Key.Back);
        pilot.WaitSeconds(1.5f);
        pilot.TakePicture("alone");
        pilot.Tap("OnClickToCaddieSelect");
        pilot.WaitSeconds(1.5f);
        // Selects another caddie just for a picture. Dumpling must be tapped again afterwards,
        // because AssignCaddie acts on the current selection.
        pilot.Tap("CaddieP03");
        pilot.WaitSeconds(1f);
        pilot.TakePicture("stranger");
        pilot.Tap($"Caddie{Dumpling}");
        pilot.WaitSeconds(1f);
        AssignCaddie(pilot, eCHAR_TYPE.D01);
        pilot.WaitUntil("the caddie walks with the golfer", static () => SlotManager.GetCaddieMatch(eCHAR_TYPE.D01) == Dumpling);
        pilot.WaitSeconds(1f);
        pilot.Tap("OnClickCaddieCostumes");
        pilot.WaitSeconds(0.3f);
        pilot.Tap("ToFittingRoom");
        pilot.WaitUntil("the fitting room opens", static () => UIWindowManager.Instance!.GetMenu<UI_CaddieCostume>() is not null);
        pilot.WaitSeconds(1f);
        Clothes.TapCostume(pilot, StrawHat);
        Clothes.BuyAndWear(pilot);
        pilot.WaitUntil("the hat is on", static () => WornHat == StrawHat);
        pilot.Press(Key.Back);
        pilot.WaitUntil("the caddies are back", static () => UIWindowManager.Instance!.GetMenu<UI_Caddie>() is not null);
        pilot.WaitSeconds(1f);
        pilot.TakePicture("hat");

        // Taken once the hat is on and before any training, so that the later comparison measures
        // the training alone.
        int[] stats = SlotManager.GetCharacterStat(eCHAR_TYPE.D01);
        // The order matters: feeding comes before the point is spent, and the trick is learned
        // last. The name with a slash picks the close button of one particular popup.
        pilot.TapInTurn("OnClickCaddieLevelUpClose", "OnClickCaddieLevelUp", "Melon", "OnClickCaddieLevelUpClose", "OnClickCaddieStat",
            "Plus4",
            "ApplyButtonAction", "OnClose", "NewTrick", "Learn1", "UI_RewardPopup_CaddieSkill/OnClose", "OnClose");
        // The pattern also fails for a null caddie, so a missing Dumpling is reported too. A free
        // slot index of 0 or more means that no trick fills that slot.
        if (SlotManager.GetCaddieInfo(Dumpling) is not { level: 2, statPoint: 1 } || SlotManager.GetFreeSkillSlot(Dumpling) >= 0)
            throw new PilotException("The caddie hasn't learned anything.");
        // Compares totals, so one value may fall if the others rise by more. An unchanged total
        // fails: 100 before needs at least 101 after.
        if (SlotManager.GetCharacterStat(eCHAR_TYPE.D01).Sum() <= stats.Sum())
            throw new PilotException("The caddie's training doesn't help its golfer.");

        pilot.Press(Key.Back);
        pilot.WaitSeconds(1f);
        pilot.Press(Key.Back);
        pilot.WaitUntil("the lobby is back", static () => SceneObject.Find("UI_MainMenu") is not null);
        pilot.WaitSeconds(1.5f);
        UIWindowManager.Instance!.EnterMenu(eMENU_MODE.MATCH_MODE);
        pilot.WaitUntil("the match's room is open", static () => UIWindowManager.Instance!.GetMenu<UI_MatchModeRoom>() is not null);
        pilot.WaitSeconds(1f);
        pilot.Tap("OnClickCharacterChange");
        pilot.WaitUntil("the golfers can be chosen", static () => SceneObject.Find("ChooseD04") is not null);
        pilot.WaitSeconds(0.5f);
        pilot.Tap("ChooseD04");
        pilot.Tap("OnClickDecision");
        // Waiting for the deck to change before quitting keeps the restart from overtaking the
        // choice.
        pilot.WaitUntil("Teo plays matches", static () => MatchGolfer == eCHAR_TYPE.D04);

        pilot.Quit();
        CommonSteps.ReturnToLobby(pilot);
        pilot.WaitSeconds(2f);
        pilot.TakePicture("next-day");
        // From here on the values come from the new login, so they show what was kept rather than
        // what the last session held in memory.
        if (SlotManager.GetCaddieMatch(eCHAR_TYPE.D01) != Dumpling || WornHat != StrawHat)
            throw new PilotException("The caddie has gone, or its hat.");
        if (MatchGolfer != eCHAR_TYPE.D04) throw new PilotException("Another golfer plays matches after the restart.");
        return "Dumpling walks with Wren, in a straw hat";
    }

    /// <summary>
    /// The caller selects the caddie beforehand and waits for the outcome afterwards, since the
    /// outcome differs between parting and joining.
    /// </summary>
    static void AssignCaddie(GamePilot pilot, eCHAR_TYPE golfer)
    {
        pilot.Tap("OnClickToCharacterSelect");
        // This lambda captures the golfer parameter and so can't be static like the others.
        pilot.WaitUntil("the golfers can be chosen", () => SceneObject.Find($"Join{golfer}") is not null);
        pilot.WaitSeconds(0.7f);
        pilot.TakePicture("whom");
        pilot.Tap($"Join{golfer}");
    }
}
