/*
 * Follows a caddie from being joined to a golfer, through dressing and training, to a second login
 * where the pairing, the hat and the match golfer are read again. Fly holds the whole sequence,
 * and Join carries out the golfer choice it needs twice. Steps depend on the screen left by the
 * step before, so waits on scene objects, menus or manager values separate them. The properties
 * query the managers at each use, which lets the same expressions serve before and after the
 * restart.
 */
using Engine;
using NetMessage;
using Q4;

namespace Plumefrolic.Pilot;

/// <summary>
/// Gives the leader another caddie, buys it a hat, teaches it, chooses who plays matches, and checks that everything is remembered.
/// </summary>
sealed class CaddieFriends : Scenario
{
    /// <summary>
    /// Its enum name becomes part of a tap target, "CaddieP05", so the constant has to match the
    /// caddie's entry in the list.
    /// </summary>
    const eCADDIE_TYPE Dumpling = eCADDIE_TYPE.P05;
    const int StrawHat = 700511;

    public override string Name => "companions";

    public override string Summary =>
        "a caddie changes its golfer and gets a hat, another golfer plays matches, and all are found again at the next login";

    static CharacterSlotManager Golfers => CharacterSlotManager.Instance;

    /// <summary>
    /// Yields the table number of what the caddie wears on its head, to be compared with StrawHat.
    /// </summary>
    static int Hat => InventoryManager.Instance.GetCaddieCostumeEquipTableID(Dumpling, eCADDIE_COSTUME.HEAD);

    /// <summary>
    /// Index 0 of the match deck stands for the golfer who plays.
    /// </summary>
    static eCHAR_TYPE MatchGolfer => Golfers.GetCharacterDeck(eDeckType.match)[0];

    public override string Fly(GamePilot pilot)
    {
        pilot.StartServer();
        Newcomer.EnterLobby(pilot, eCHAR_TYPE.D01, "Larks");
        pilot.Seconds(1.5f);
        pilot.Tap("OnClickShowCharacter");
        pilot.Until("the golfers are shown", static () => SceneObject.Find("UI_Character") is not null);
        pilot.Seconds(1.5f);
        pilot.Tap("OnClickToCaddieSelect");
        pilot.Until("the caddies are listed", static () => SceneObject.Find($"Caddie{Dumpling}") is not null);
        pilot.Seconds(1.5f);
        pilot.Picture("nib");
        // Dumpling hasn't been selected yet, so this tap concerns Nib, who leaves D01. The next
        // wait confirms it by finding MAX in place of a caddie.
        Join(pilot, eCHAR_TYPE.D01);
        pilot.Until("Nib has no golfer", static () => Golfers.GetCaddieMatch(eCHAR_TYPE.D01) == eCADDIE_TYPE.MAX);
        pilot.Press(Key.Back);
        pilot.Seconds(1.5f);
        pilot.Picture("alone");
        pilot.Tap("OnClickToCaddieSelect");
        pilot.Seconds(1.5f);
        // This visit to P03 changes the selection but joins nobody; the later tap on Dumpling
        // restores the selection that Join depends on.
        pilot.Tap("CaddieP03");
        pilot.Seconds(1f);
        pilot.Picture("stranger");
        pilot.Tap($"Caddie{Dumpling}");
        pilot.Seconds(1f);
        Join(pilot, eCHAR_TYPE.D01);
        // Dressing starts only after the pairing is confirmed, and the same pairing is compared
        // again after the login.
        pilot.Until("the caddie walks with the golfer", static () => Golfers.GetCaddieMatch(eCHAR_TYPE.D01) == Dumpling);
        pilot.Seconds(1f);
        pilot.Tap("OnClickCaddieCostumes");
        pilot.Seconds(0.3f);
        pilot.Tap("ToFittingRoom");
        pilot.Until("the fitting room opens", static () => UIWindowManager.Instance!.GetMenu<UI_CaddieCostume>() is not null);
        pilot.Seconds(1f);
        // Touch picks the hat and Keep completes the purchase; the wait that follows looks at the
        // worn item, so merely owning the hat isn't enough.
        Clothes.Touch(pilot, StrawHat);
        Clothes.Keep(pilot);
        pilot.Until("the hat is on", static () => Hat == StrawHat);
        pilot.Press(Key.Back);
        pilot.Until("the caddies are back", static () => UIWindowManager.Instance!.GetMenu<UI_Caddie>() is not null);
        pilot.Seconds(1f);
        pilot.Picture("hat");

        // The baseline for the training check. Reading it after the hat is worn keeps the hat out
        // of the difference.
        int[] stats = Golfers.GetCharacterStat(eCHAR_TYPE.D01);
        // These taps run in sequence through nested popups: the melon raises the level, Plus4 and
        // the apply button spend a point, and Learn1 fills the trick slot. Each popup is closed
        // before the next one is needed.
        pilot.Touch("OnClickCaddieLevelUpClose", "OnClickCaddieLevelUp", "Melon", "OnClickCaddieLevelUpClose", "OnClickCaddieStat", "Plus4",
            "ApplyButtonAction", "OnClose", "NewTrick", "Learn1", "UI_RewardPopup_CaddieSkill/OnClose", "OnClose");
        // Level 2 with exactly one point left is required, and null fails the pattern as well. The
        // slot search must return a negative number, meaning that no slot is free.
        if (Golfers.GetCaddieInfo(Dumpling) is not { level: 2, statPoint: 1 } || Golfers.GetFreeSkillSlot(Dumpling) >= 0)
            throw new PilotFault("The caddie hasn't learned anything.");
        // Only the sum counts, and it must grow: totals of 250 and 250 would throw, 250 and 251
        // would pass.
        if (Golfers.GetCharacterStat(eCHAR_TYPE.D01).Sum() <= stats.Sum())
            throw new PilotFault("The caddie's training doesn't help its golfer.");

        // Two steps back are needed, first out of the caddies and then out of the golfers, before
        // the main menu can be found.
        pilot.Press(Key.Back);
        pilot.Seconds(1f);
        pilot.Press(Key.Back);
        pilot.Until("the lobby is back", static () => SceneObject.Find("UI_MainMenu") is not null);
        pilot.Seconds(1.5f);
        UIWindowManager.Instance!.EnterMenu(eMENU_MODE.MATCH_MODE);
        pilot.Until("the match's room is open", static () => UIWindowManager.Instance!.GetMenu<UI_MatchModeRoom>() is not null);
        pilot.Seconds(1f);
        pilot.Tap("OnClickCharacterChange");
        pilot.Until("the golfers can be chosen", static () => SceneObject.Find("ChooseD04") is not null);
        pilot.Seconds(0.5f);
        pilot.Tap("ChooseD04");
        pilot.Tap("OnClickDecision");
        // The deck has to show D04 before Quit, otherwise the login could be compared with a
        // choice not yet made.
        pilot.Until("Teo plays matches", static () => MatchGolfer == eCHAR_TYPE.D04);

        pilot.Quit();
        Newcomer.ReturnToLobby(pilot);
        pilot.Seconds(2f);
        pilot.Picture("next-day");
        // Both facts were true before quitting, so a mismatch here means that they didn't survive
        // the new login.
        if (Golfers.GetCaddieMatch(eCHAR_TYPE.D01) != Dumpling || Hat != StrawHat) throw new PilotFault("The caddie has gone, or its hat.");
        if (MatchGolfer != eCHAR_TYPE.D04) throw new PilotFault("Another golfer plays matches after the restart.");
        return "Dumpling walks with Wren, in a straw hat";
    }

    /// <summary>
    /// Acts on whichever caddie is selected and returns right after the tap, so each caller must
    /// wait for its own result.
    /// </summary>
    static void Join(GamePilot pilot, eCHAR_TYPE golfer)
    {
        pilot.Tap("OnClickToCharacterSelect");
        pilot.Until("the golfers can be chosen", () => SceneObject.Find($"Join{golfer}") is not null);
        pilot.Seconds(0.7f);
        pilot.Picture("whom");
        pilot.Tap($"Join{golfer}");
    }
}
