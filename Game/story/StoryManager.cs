namespace Plumefrolic;

/// <summary>The acts of the story and the lessons, with the one that is being played.</summary>
public sealed class StoryManager : Singleton<StoryManager>
{
    readonly Dictionary<uint, Act> acts = [];

    public uint mCurAct = Act.NULL.mID;

    /// <summary>All lessons, in the order in which they are learned.</summary>
    public IReadOnlyList<TutorialAct> tutorialActList { get; private set; } = [];

    public ILookup<eTutorialTipStageType, TutorialAct> tutorialActByLevelContainer { get; private set; } = Enumerable.Empty<TutorialAct>()
        .ToLookup(static act => act.mLessonLevel);

    public Act CurActInstance => GetAct(mCurAct);

    /// <summary>The running lesson; null outside of lessons.</summary>
    public TutorialAct? CurTutorialActInstance => GetTutorialAct(mCurAct);

    protected override void OnInstance()
    {
        foreach (Act act in BinaryParser.StartLoadData<Act>("ACT_TABLE_data")) acts.TryAdd(act.mID, act);
        tutorialActList = BinaryParser.StartLoadData<TutorialAct>("TUTORIAL_TIP_RULE_TABLE_data");
        tutorialActByLevelContainer = tutorialActList.ToLookup(static act => act.mLessonLevel);
        QuestManager quests = QuestManager.Instance;
        quests.ClearQuestScriptData();
        quests.Parse("QUEST_ACT_TABLE_data");
        quests.Parse("TUTORIAL_INGAME_TABLE_MENU_data", isTutorial: true);
        quests.Parse("TUTORIAL_INFORMATION_TABLE_data", isTutorial: true);
    }

    /// <returns><see cref="Act.NULL"/> for an unknown number.</returns>
    public Act GetAct(uint id) => acts.GetValueOrDefault(id, Act.NULL);

    /// <summary>Whoever practises on a stage does it in the act that belongs to it, if there is one.</summary>
    public Act GetTrainingAct(uint stageId) =>
        acts.Values.FirstOrDefault(act => act.mActType == eACT_TYPE.TRAINING && act.mStageId == stageId) ?? Act.NULL;

    /// <summary>How many tasks of all acts the player has done for good.</summary>
    public int CountClearedTasks() => acts.Values.Sum(static act => act.mPlayerQuest.Count(static task => task.mClearConfirm));

    /// <summary>Which tasks the player has done for good.</summary>
    public void LoadClearDataFromServer(ReadOnlySpan<byte> bits) => QuestManager.Instance.LoadClearDataFromServer(bits);

    public void AddAct(Act act) => acts[act.mID] = act;

    public TutorialAct? GetTutorialAct(uint id) => tutorialActList.FirstOrDefault(act => act.mID == id);

    /// <summary>Reads what happens in a lesson. Its table bears the number of its stage.</summary>
    public static void ParseTutorialActTable(uint stageId) =>
        QuestManager.Instance.Parse($"TUTORIAL_{stageId}_TABLE_data", isTutorial: true);
}
