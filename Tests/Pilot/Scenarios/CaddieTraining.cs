/*
 * Prepares a caddie just short of its next rank, then takes it through feeding, promotion, tricks
 * and points in a single visit to the caddie menu. Run reads the caddie's record between groups of
 * taps and throws as soon as a group hasn't had its effect. The groups build on each other: the
 * tricks must be learned before they can be exchanged, and points spent before they can come back.
 * Buying a second caddie closes the run, with guides switched on for that part alone.
 */
using System.Numerics;
using Engine;
using NetMessage;
using Plumefrolic.Server;
using pv;

namespace Plumefrolic.Pilot;

/// <summary>Raises a caddie: it eats until it must rise in rank, rises, learns other tricks and redistributes its points.</summary>
sealed class CaddieTraining : Scenario
{
    const eCADDIE_TYPE Nib = eCADDIE_TYPE.P01;
    const int Basket = 470002, Rethink = 460011;

    public override string Name => "caddielife";

    public override string Summary => "a caddie eats, rises in rank, learns other tricks and gets its points back; another one joins";

    /// <summary>
    /// Looks the record up at each use, so checks after a group of taps see the current state. Nib
    /// must belong to the account, as null isn't handled.
    /// </summary>
    static CADDIE_INFO NibInfo => CharacterSlotManager.Instance.GetCaddieInfo(Nib)!;

    public override string Run(GamePilot pilot)
    {
        pilot.StartServer();
        CommonSteps.EnterLobby(pilot, eCHAR_TYPE.D01, "Larks");
        // Supplies what the taps consume: food for the three feedings, a ticket and cash. Level,
        // points and mission counts are set together so that the promotion comes within reach
        // without long play.
        pilot.ChangeAccount(static account =>
        {
            Grant.Pay(account, new Payment(eITEM_TYPE.CADDIE_FOOD, 9, Basket), new Payment(eITEM_TYPE.TICKET, 1, Rethink),
                new Payment(eITEM_TYPE.CASH, 300));
            account.All<CADDIE_INFO>().Change((long)Nib, static caddie =>
            {
                (caddie.level, caddie.statPoint, caddie.evolutionMissionCount) = (9, 7, [3, 1]);
            });
        });
        CommonSteps.ReturnToLobby(pilot);
        pilot.WaitSeconds(1.5f);
        UIWindowManager.Instance!.EnterMenu(eMENU_MODE.CADDIE);
        pilot.WaitUntil("the caddies are listed", static () => SceneObject.Find($"Caddie{Nib}") is not null);
        pilot.WaitSeconds(1f);
        // Taps a screen position instead of a named object, so it depends on where Nib stands. The
        // animation is checked at once, before the reaction can end.
        pilot.Tap(new Vector2(480f, 430f));
        if (!Scenes.FindAll<CPet>().Any(static pet => pet.GetCurAnimation() == PETANIMATION.PA_INGAME_IDLE04_TOUCH))
            throw new PilotException("Nib doesn't react to being stroked.");
        pilot.TapInTurn("OnClickCaddieReward");
        pilot.WaitUntil("the caddies' basket is open", static () => UIWindowManager.Instance!.GetPopup<UI_GachaResult>() is not null);
        pilot.WaitSeconds(1f);
        MenuTour.CloseGreetings(pilot);
        // Collecting must empty the basket, so a reward still on offer means that the collection
        // had no effect.
        if (UICaddieReward.CheckRewardAvailable()) throw new PilotException("The basket is full again at once.");
        pilot.TakePicture("basket");
        // The food has to come first, since the promotion is tapped only after the third basket.
        // Success is a rank of exactly 2.
        pilot.TapInTurn("OnClickCaddieLevelUp", "Basket", "Basket", "Basket", "OnClickCaddieEvolution", "GrowUp");
        if (NibInfo.rank != 2)
            throw new PilotException($"The caddie stays at rank {NibInfo.rank}, level {NibInfo.level}.");
        pilot.TapInTurn("UI_CADResult/OnClose", "OnClickCaddieCostumes", "Outfit2", "Outfit1", "Outfit2", "Outfit3",
            "OnClickCaddieLevelUpClose",
            "OnClickCaddieSkill", "Learn1", "UI_RewardPopup_CaddieSkill/OnClose", "Learn2", "UI_RewardPopup_CaddieSkill/OnClose",
            "OnClickList",
            "UI_Caddie_POPUP_SKILL_LIST/OnClose");
        // Both tricks have been learned by now, which gives the reset something to exchange.
        long[] tricksBefore = NibInfo.skill;
        pilot.TapInTurn("OnClickReset", "UI_Caddie_POPUP_SKILL_RESET/ResetButtonAction", "UI_RewardPopup_CaddieSkill/OnClose",
            "UI_Caddie_POPUP_SKILL/OnClose");
        // The comparison goes by position, so [5, 8] turned into [8, 5] counts as different. Zeros
        // are empty slots, and exactly two others must remain.
        if (NibInfo.skill.SequenceEqual(tricksBefore) || NibInfo.skill.Count(static trick => trick != 0) != 2)
            throw new PilotException("The caddie has no other tricks.");
        // Spends two points and applies them before the reset, so that there is something to
        // return; afterwards no entry may be above zero.
        pilot.TapInTurn("OnClickCaddieStat", "Plus1", "Plus1", "ApplyButtonAction", "UI_Caddie_POPUP_STAT/ResetButtonAction",
            "UI_Caddie_POPUP_STAT_RESET/ResetButtonAction", "UI_Caddie_POPUP_STAT/OnClose", "OnClickShowCaddieStory");
        if (NibInfo.abt.Any(static points => points > 0)) throw new PilotException("The points haven't come back.");
        pilot.Press(Key.Back);
        pilot.WaitUntil("the caddies are back", static () => SceneObject.Find($"Caddie{Nib}") is not null);
        pilot.WaitSeconds(1f);
        pilot.TapInTurn("CaddieP02", "OnClickCaddieBuy1", "OnClickBuy");
        if (CharacterSlotManager.Instance.GetCaddieInfo(eCADDIE_TYPE.P02) is null) throw new PilotException("Paddle hasn't come along.");
        // Guides must be allowed before the result popup is closed, because the tutorial is
        // expected right after that. They are skipped again once the talk has been continued.
        QuestManager.ShouldSkipGuides = false;
        pilot.WaitSeconds(3f);
        pilot.TakePicture("new-caddie");
        UIWindowManager.Instance!.GetPopup<UI_GetCaddieResult>()!.OnClose();
        pilot.WaitSeconds(1.5f);
        // Comparing with true makes a missing screen fail just like a hidden bubble.
        if (UICharacterCaddie.Instance?.m_Talk.m_Bubble.Active != true) throw new PilotException("Paddle has nothing to say.");
        if (!QuestManager.Instance.IsPlayingTutorial) throw new PilotException("The purpose of a new caddie isn't explained.");
        pilot.ContinueTalk();
        QuestManager.ShouldSkipGuides = true;
        return $"Nib has rank {NibInfo.rank}, level {NibInfo.level} and {NibInfo.statPoint} points to give";
    }
}
