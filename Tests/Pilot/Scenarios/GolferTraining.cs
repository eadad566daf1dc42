using Engine;
using NetMessage;
using Plumefrolic.Server;

namespace Plumefrolic.Pilot;

/// <summary>Raises a golfer: takes the rewards of its levels, lets it learn and forget, and looks at every golfer's page.</summary>
sealed class GolferTraining : Scenario
{
    const int Rethink = 460012, FullTurn = 101, MeadowWood = 410011, Stormglass = 410083;

    public override string Name => "golferlife";

    public override string Summary => "a golfer gets its rewards, learns skills and resets them, and the page of each golfer";

    static CharacterSlotManager SlotManager => CharacterSlotManager.Instance;

    static int GetUsedPoints(eCHAR_POINT points) => SlotManager.GetUsedPoints(eCHAR_TYPE.D01, points);

    public override string Run(GamePilot pilot)
    {
        pilot.StartServer();
        CommonSteps.EnterLobby(pilot, eCHAR_TYPE.D01, "Larks");
        pilot.ChangeAccount(static account =>
        {
            Grant.Pay(account, new Payment(eITEM_TYPE.TICKET, 5, Rethink));
            account.All<CHARACTER_INFO>().Change((long)eCHAR_TYPE.D01,
                static golfer => (golfer.level, golfer.exp, golfer.skillPoint, golfer.naturePoint) = (16, 480, 15, 6));
            foreach ((int gearId, int improvementCount) in ((int, int)[])[(MeadowWood, 3), (MeadowWood + 1, 5), (Stormglass, 0)])
            {
                GEARITEM wornGear = Goods.CreateGear(gearId, gearId);
                (wornGear.enchantCount, wornGear.equipCharSlot) = (improvementCount, (byte)eCHAR_TYPE.D01);
                account.All<GEARITEM>().Put(gearId, wornGear);
            }
        });
        CommonSteps.ReturnToLobby(pilot);
        pilot.WaitSeconds(1.5f);
        pilot.Tap("OnClickShowCharacter");
        pilot.WaitUntil("the golfers are shown", static () => SceneObject.Find("UI_Character") is not null);
        pilot.WaitSeconds(1f);
        pilot.TakePicture("golfer");
        pilot.TapInTurn("TabOwn", "Skill121", "Skill124", "ShotInfo", "UIPopupSkillInfo/OnClose", "TabSources", "PickD02",
            "PickD01", "Reward");
        for (int reward = 1; reward <= 2; reward++) pilot.TapInTurn("OnClickTake", "UIPopupGachaBoxResult/OnClose");
        pilot.TapInTurn("UI_CharacterReward_Popup/OnClose");
        if (SlotManager.GetHaveCharacterSlot(eCHAR_TYPE.D01)!.rewardCntUntilNow != 3) throw new PilotException("The rewards haven't come.");

        pilot.TapInTurn("OnClickCharSKILL", $"Skill{FullTurn}", "OnClickLearn", "OnClickLearn", "OnClickReturnPoint",
            "UI_POPUP_CHARACTER_SKILLRESET_CONFIRM/OnClickUse");
        if (GetUsedPoints(eCHAR_POINT.SKILL) != 0) throw new PilotException("The skill points haven't come back.");
        pilot.TapInTurn("TabNature", "Odds", "OnClickConfirm", "Skill131"); // a skill's description must not block the draw
        int[] sides = [.. Enumerable.Range(131, 4)];
        int CountLearnedSides() => sides.Count(static side => SlotManager.GetSkillLevel(eCHAR_TYPE.D01, side) > 0);
        for (int i = 1; CountLearnedSides() < 2; i++) // one side doesn't take all six points
        {
            pilot.Tap("Blow");
            pilot.WaitUntil("the wind has decided", () => GetUsedPoints(eCHAR_POINT.NATURE) == i && SceneObject.Find("Blow") is { } button
                && button.Get<Q4Button>()!.Interactable
                && !UIWindowManager.Instance!.GetPopup<UI_CharacterSkill>()!.m_Speciality.IsDrawing);
            pilot.WaitSeconds(0.3f);
            if (i > 1) continue;
            pilot.TapInTurn("OnClickReturnPoint", "CHOICE_OUT");
            if (UIWindowManager.Instance!.GetPopup<UI_CharacterSkillNatureResetSelectPopup>() is not { applyButton.Interactable: false })
                throw new PilotException("Two tickets are enough to keep everything.");
            pilot.TapInTurn("UI_POPUP_CHARACTER_SKILLNATURERESET_SELECT/OnClose");
        }
        pilot.TakePicture("blown");
        int learned = sides.First(static side => SlotManager.GetSkillLevel(eCHAR_TYPE.D01, side) > 0);
        int notLearned = sides.First(static side => SlotManager.GetSkillLevel(eCHAR_TYPE.D01, side) == 0);
        pilot.TapInTurn("OnClickReturnPoint", "CHOICE_OUT", "UI_POPUP_CHARACTER_SKILLNATURERESET_SELECT/OnClickUse",
            $"UI_POPUP_CHARACTER_SKILLNATURE_RESET_CHOICE/Skill{notLearned}");
        if (UIWindowManager.Instance!.GetPopup<UI_CharacterSkillNatureResetChoicePopup>() is not { applyButton.Interactable: false })
            throw new PilotException("A skill that was never learned can be kept.");
        pilot.TapInTurn("UI_POPUP_CHARACTER_SKILLNATURE_RESET_CHOICE/OnClose",
            "OnClickReturnPoint", "CHOICE", "UI_POPUP_CHARACTER_SKILLNATURERESET_SELECT/OnClickUse",
            $"UI_POPUP_CHARACTER_SKILLNATURE_RESET_CHOICE/Skill{learned}", "OnClickReset",
            "UI_POPUP_CHARACTER_SKILLRESET_CONFIRM/OnClickUse",
            "UI_POPUP_CHARACTER_SKILL/OnClose");
        if (SlotManager.GetSkillLevel(eCHAR_TYPE.D01, learned) != 0) throw new PilotException("The golfer still has the skill.");

        pilot.TapInTurn("OnClickShowCharacterStory", "NextGolfer", "NextGolfer", "NextGolfer", "NextGolfer");
        pilot.TakePicture("joins-later");
        if (SceneObject.Find("UI_CharacterInfo")?.Get<UI_CharacterInfo>() is not { m_Lock.Active: true })
            throw new PilotException("The missing golfer isn't locked.");
        if (CPlayerManager.PlayerOutGameInstance()?.mCharType != eCHAR_TYPE.D06) throw new PilotException("The wrong golfer is shown.");

        AccountNotes.Set("menu_character", "1");
        QuestManager.ShouldSkipGuides = false;
        pilot.Press(Key.Back);
        pilot.WaitUntil("the levels are explained", static () => QuestManager.Instance.IsPlayingTutorial
            && UIWindowManager.Instance?.CurrentMenuBase is UI_Character { IsActive: true });
        pilot.WaitSeconds(1.5f);
        pilot.TakePicture("levels");
        pilot.ContinueTalk();
        QuestManager.ShouldSkipGuides = true;
        return "one golfer taught, and everybody read about";
    }
}
