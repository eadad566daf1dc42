using NetMessage;
using static NetMessage.eSINGLE_GAME_MODE;

namespace Plumefrolic.Pilot;

/// <summary>Shows how each kind of round ends, with invented rounds.</summary>
sealed class RoundResults : Scenario
{
    const uint TrainingAct = 7001;

    public static readonly eCHAR_TYPE[] Team = [eCHAR_TYPE.D01, eCHAR_TYPE.D02, eCHAR_TYPE.D04];

    public override string Name => "results";

    public override string Summary => "how tours, training rounds, fairs and near-pin games end";

    static RoomManager Room => RoomManager.Instance;

    static UIRoundResultSingle Result => (UIRoundResultSingle)UIWindowManager.Instance!.InGame!.UiRoundResultGroup!;

    public override string Run(GamePilot pilot)
    {
        pilot.EnterLobby();
        AddTeam();
        ShowResult(pilot, "tour", SINGLE_GAME_MODE_TOUR, static () =>
        {
            Room.m_tMyPlayer.SetTagTurnInfo(Team);
            ApplyLevelUps();
        });
        ShowResult(pilot, "training", SINGLE_GAME_MODE_TRAINING, static () =>
        {
            SetQuests();
            ApplyLevelUps();
        });
        ShowResult(pilot, "fair-won", SINGLE_GAME_MODE_EVENT, static () => SetMissions(birdies: 3));
        ShowResult(pilot, "fair-lost", SINGLE_GAME_MODE_EVENT, static () => SetMissions(birdies: 1));
        ShowResult(pilot, "near-pin", SINGLE_GAME_MODE_MINIGAME, SetDistances);
        return "seen";
    }

    public static void AddTeam()
    {
        foreach (eCHAR_TYPE golfer in Team)
            CharacterSlotManager.Instance.SetServerCreateCharInfo(new CHARACTER_INFO { slotIndex = (byte)golfer, level = 9, exp = 60 });
    }

    static void ShowResult(GamePilot pilot, string name, eSINGLE_GAME_MODE mode, Action prepare)
    {
        PlacedShot.StartRound(pilot);
        Room.SingleGameMode = mode;
        BoosterDataManager.Instance.SetRewardInfo(
            [CreateHotTime(eBOOSTER_REWARD_TYPE.GOLD, 2f), CreateHotTime(eBOOSTER_REWARD_TYPE.CHAR_EXP, 1.5f)]);
        prepare();
        FinishRound(pilot, name);
    }

    /// <summary>Ends the running round with some gold.</summary>
    public static void FinishRound(GamePilot pilot, string name)
    {
        UIRoundResultBase result = UIWindowManager.Instance!.InGame!.UiRoundResultGroup!;
        result.ReceiveRewardItemData([CreateItem(eITEM_TYPE.GOLD, 1558)], [[CreateItem(eITEM_TYPE.GEAR_PIECE, 2, 430001)]]);
        var scene = (SceneMainGame)CSceneMgr.Instance.CurrentScene!;
        if (!Room.IsNearPinGame) scene.StartAwardDirection([new MessageParam(Room.CurGameRule!.MakeGameResult())]);
        result.Init();
        result.StartUI();
        CommonSteps.WaitForPay(pilot);
        pilot.WaitSeconds(1.2f);
        pilot.TakePicture($"{name}-1");
        pilot.WaitSeconds(3f);
        pilot.TakePicture(name);
        if (UIWindowManager.Instance!.GetPopup<UIGolferLevelUp>() is { } levelUpPopup)
        {
            pilot.WaitSeconds(1f);
            pilot.TakePicture($"{name}-level");
            levelUpPopup.OnClose();
            pilot.WaitSeconds(0.5f);
        }
        Room.SingleGameMode = SINGLE_GAME_MODE_PRACTICE;
    }

    static REWARD_APPLY_INFO CreateHotTime(eBOOSTER_REWARD_TYPE reward, float rate) =>
        new() { applyType = eREWARD_APPLY_TYPE.HOTTIME, rewardType = reward, multipleValue = rate };

    public static ITEM_INFO CreateItem(eITEM_TYPE type, int count, int id = 0) => new()
    {
        itemType = (byte)type, itemCount = count, itemId = id
    };

    /// <summary>The second golfer gains two levels.</summary>
    public static sGAME_NOT_CHAR_LEVEL_UP LevelUps
    {
        get
        {
            var levelUps = new sGAME_NOT_CHAR_LEVEL_UP();
            foreach (eCHAR_TYPE golfer in Team)
            {
                int slot = (int)golfer;
                levelUps.isCharUpdate[slot] = true;
                (levelUps.charLevel[slot], levelUps.charExp[slot]) = (slot == 1 ? 12 : 9, 60);
                levelUps.charGainExp[slot] = slot == 1 ? 900 : 54;
                if (slot != 1) continue;
                (levelUps.charGainSkillPoint[slot], levelUps.charGainNaturePoint[slot], levelUps.charLevelUpGold[slot]) = (2, 1, 500);
            }
            return levelUps;
        }
    }

    /// <summary>The team gains a level with them.</summary>
    public static void ApplyLevelUps()
    {
        UIWindowManager.Instance!.InGame!.UiRoundResultGroup!.SetServerGameNotifyLevelUpData(LevelUps);
        CAccountLevelData team = CAccountLevelData.Instance;
        team.SetAccountInfoAsServerLevelUp(new sGAME_NOT_USER_LEVEL_UP { userLevel = 3, userExp = 470, userGainExp = 0 });
        team.SetAccountInfoAsServerLevelUp(new sGAME_NOT_USER_LEVEL_UP { userLevel = 4, userExp = 524, userGainExp = 54 });
    }

    static void SetQuests()
    {
        StoryManager.Instance.AddAct(new Act
        {
            mID = TrainingAct,
            mPlayerQuest =
            [
                new QuestData { mID = 1, mDesc = "TASK_FINISH_AT_PAR_OR_BETTER", mClear = true, mClearConfirm = true },
                new QuestData { mID = 2, mDesc = "TASK_HOLE_OUT_WITH_ONE_PUTT", mClear = true, mClearConfirm = true },
                new QuestData { mID = 3, mDesc = "TASK_STAY_OUT_OF_THE_SAND" },
            ],
        });
        StoryManager.Instance.mCurAct = TrainingAct;
        Result.ReceiveResultMissionInfoTraining(new sGAME_ANS_ACT_QUEST_COMPLETE { questId = 2 });
    }

    static void SetMissions(int birdies)
    {
        PlayQuestManager.Instance.CurrentPlayQuest = new PlayQuestInfoData();
        List<InGameMissionBase> missions = InGameMissionManager.Instance.CurrentMissionList;
        missions.Clear();
        missions.Add(CreateMission("TASK_FINISH_2_UNDER_PAR_OR_BETTER", requiredCount: 2, progressCount: 2));
        missions.Add(CreateMission("TASK_MAKE_N_BIRDIES", requiredCount: 3, progressCount: birdies));
        InGameSpecialRuleManager.Instance.ResetSpecialRule();
        InGameSpecialRuleManager.Instance.AddSetSpecialRule(CreateRule("RULE_21", "wind-arrow"));
        InGameSpecialRuleManager.Instance.AddSetSpecialRule(CreateRule("RULE_29", "spinback"));
        ITEM_INFO[] rewards = [CreateItem(eITEM_TYPE.GEAR_SCROLL, 2), CreateItem(eITEM_TYPE.GOLD, 1200), CreateItem(eITEM_TYPE.CASH, 15)];
        Result.ReceiveRewardPlayQuest(rewards, teamActivityPoint: 0);
    }

    static InGameMissionBase CreateMission(string key, int requiredCount, int progressCount) =>
        new(new InGameMissionData { missionDescription = key, missionCount = requiredCount }) { missionProgressCount = progressCount };

    static InGameSpecialRuleData CreateRule(string key, string icon) =>
        new() { ruleName = key, ruleIconName = icon, ruleDescription = $"{key}_DESC" };

    static void SetDistances()
    {
        Room.m_GameRuleType = eGAME_RULE.NEARPIN;
        MinigameManager game = MinigameManager.Instance;
        float[] distances = [4.218f, 0.934f, 2.407f];
        for (int i = 0; i < distances.Length; i++) game.SetRemainDistanceListAsShotNumber(i + 1, distances[i]);
        game.TotalDistance = distances.Sum();
        game.SetMinigameRankList([new MinigameRankInfo { vexaKey = -1, bestScore = 5120 },
            new MinigameRankInfo { vexaKey = LoginData.Instance.playerID, bestScore = 7559 }]);
    }
}
