using Engine;
using NetMessage;
using Q4.GAME;

namespace Plumefrolic.Pilot;

/// <summary>Shows the results of lessons and party matches without playing any: the scores are set directly.</summary>
sealed class LessonResults : Scenario
{
    public override string Name => "lessonresults";

    public override string Summary => "how lessons and matches of parties end";

    static RoomManager Room => RoomManager.Instance;

    static UIWindowManager Windows => UIWindowManager.Instance!;

    public override string Run(GamePilot pilot)
    {
        pilot.EnterLobby();
        RoundResults.AddTeam();
        PlacedShot.StartRound(pilot);
        Room.m_tMyPlayer.SetTagTurnInfo(RoundResults.Team);
        ShowLessons(pilot);
        ShowParties(pilot);
        Windows.ShowGameTipResult(StoryManager.Instance.GetTutorialAct(101)!);
        pilot.WaitSeconds(1.2f);
        pilot.TakePicture("tip");
        return "seen";
    }

    static void ShowLessons(GamePilot pilot)
    {
        LearningModeManager lessonManager = LearningModeManager.Instance;
        lessonManager.CurrentModeTable = new LearningModeTable { gameName = "LESSON_1" };
        lessonManager.CurrentGrades = [new() { Max = 6 }, new() { Max = 12 }, new() { Max = 30 }];
        Room.SingleGameMode = eSINGLE_GAME_MODE.SINGLE_GAME_MODE_LEARNING;
        Room.SetGameRule(eGAME_RULE.NEARPIN);
        float[] distances = [4.218f, 2.934f, 2.407f];
        for (int i = 0; i < distances.Length; i++) MinigameManager.Instance.SetRemainDistanceListAsShotNumber(i + 1, distances[i]);
        MinigameManager.Instance.TotalDistance = distances.Sum();
        ShowResult(pilot, "near-pin", "UI_RoundResult_Learning", static result =>
        {
            List<ITEM_INFO> rewards =
                [RoundResults.CreateItem(eITEM_TYPE.GOLD, 120), RoundResults.CreateItem(eITEM_TYPE.GEAR_PIECE, 2, 430001)];
            ((UIRoundResultLearning)result).SetRewardItems([rewards], []);
            result.ReceiveRewardItemData([RoundResults.CreateItem(eITEM_TYPE.GOLD, 48)], []);
        });
        Room.SetGameRule(eGAME_RULE.STROKE_TAG_HOLE_CUT, eSCORE.SCORE_PAR);
        for (byte hole = 1; hole <= 5; hole++)
            Room.m_tMyPlayer.mRoundingRecords.mRecords.PushHoleRecord(
                new Record { mHole = hole, mPar = 4, mShotCount = hole, mHoleOut = true });
        ShowResult(pilot, "cut", "UI_RoundResult_Learning", static result =>
            ((UIRoundResultLearning)result).SetRewardItems([], [[RoundResults.CreateItem(eITEM_TYPE.GEAR, 1, 410037)]]));
    }

    static void ShowResult(GamePilot pilot, string name, string template, Action<UIRoundResultBase> prepare)
    {
        UIRoundResultBase result = CreateTemplate(template).Get<UIRoundResultBase>()!;
        prepare(result);
        result.Init();
        result.StartUI();
        result.OnClickSkipAnimation();
        pilot.WaitSeconds(1.5f);
        pilot.TakePicture($"{name}-1");
        pilot.WaitSeconds(3f);
        pilot.TakePicture(name);
        result.Object.Destroy();
    }

    static SceneObject CreateTemplate(string template) =>
        CEngine.ShowPrefabUI(Windows.GetRoot(UIWindowBase.EnumUIWindowType.menu), template, Q4.PathData.UI_PREFAB_PATH, setactive: true)!;

    static void ShowParties(GamePilot pilot)
    {
        foreach (eCHAR_TYPE golfer in RoundResults.Team) Room.AddPlayer(new NetAIPlayer(golfer, (int)golfer + 1));
        NetPlayer[] players = [.. Room.Players];
        for (int i = 0; i < players.Length; i++) players[i].team = (eSLOT_TEAM)(i / 2);
        Room.MultiGameMode = eMULTI_GAME_MODE.MULTI_GAME_MODE_SWITCH_MATCH;
        Room.SetParty();
        Room.m_GameRuleType = eGAME_RULE.SWITCH_MATCH;
        FinishRound(Room.GetParty(isMyParty: true)!, eRESULT.WINNER, 48);
        FinishRound(Room.GetParty(isMyParty: false)!, eRESULT.LOSE, 31);
        foreach (eHOLE_RESULT_MODE mode in (eHOLE_RESULT_MODE[])[eHOLE_RESULT_MODE.HOLE_LOADING, eHOLE_RESULT_MODE.ROUND_FINISH])
        {
            UIHoleResultBase card = Windows.ShowHoleResult(mode)!;
            pilot.WaitSeconds(2.5f);
            pilot.TakePicture($"party-{mode}");
            card.OnClose();
            pilot.WaitSeconds(0.5f);
        }
        ShowResult(pilot, "party", "UI_RoundResultSwitch", static result =>
        {
            result.SetServerGameNotifyLevelUpData(RoundResults.LevelUps);
            result.ReceiveRewardItemData([RoundResults.CreateItem(eITEM_TYPE.GOLD, 420)], []);
        });
    }

    static void FinishRound(NetParty party, eRESULT result, int remainingSeconds)
    {
        for (int ball = 0; ball < party.RecordList.Count; ball++)
            party.PushHoleRecord(
                ball, new Record { mHole = 1, mPar = 4, mShotCount = (byte)(ball + 3), mScore = (sbyte)(ball - 1), mHoleOut = true });
        party.roundResult = new RecordResult { result = result, shotCount = 7, remainTime = remainingSeconds, isTimeResult = true };
    }
}
