namespace Plumefrolic;

/// <summary>The chapters of the story with their acts, the lessons, and the current act.</summary>
public sealed class StoryManager : Singleton<StoryManager>, IShotListener
{
    readonly OrderedDictionary<uint, Act> acts = [];
    readonly OrderedDictionary<uint, Chapter> chapters = [];

    /// <summary>The position of the iteration over all acts.</summary>
    int nextActIndex;

    public uint mCurAct = Act.NULL.mID;

    /// <summary>All lessons, in the order in which they are learned.</summary>
    public IReadOnlyList<TutorialAct> tutorialActList { get; private set; } = [];

    public ILookup<eTutorialTipStageType, TutorialAct> tutorialActByLevelContainer { get; private set; } = Enumerable.Empty<TutorialAct>()
        .ToLookup(static act => act.mLessonLevel);

    public Act CurActInstance => GetAct(mCurAct);

    /// <summary>The current lesson; null outside of lessons.</summary>
    public TutorialAct? CurTutorialActInstance => GetTutorialAct(mCurAct);

    static string FinalSceneKey => ServerFolder.GetSettingKey($"storyToldNext{Login.playerID}");

    /// <summary>
    /// The act whose round has just ended for the first time. Its final scene is played once the server has confirmed the round, even if
    /// the program was closed in between.
    /// </summary>
    public Act ActAwaitingFinalScene
    {
        get => GetAct((uint)Settings.Current.GetInt(FinalSceneKey));
        set => Settings.Current.Set(FinalSceneKey, (int)value.mID);
    }

    /// <summary>
    /// Called before the result of the round is sent, because the program may be closed before the server's answer arrives.
    /// </summary>
    public void EndRound()
    {
        if (Room.SingleGameMode == eSINGLE_GAME_MODE.SINGLE_GAME_MODE_STORY && CurActInstance is { IsCompleted: false } act)
            ActAwaitingFinalScene = act;
    }

    /// <summary>What the player must still be told about the latest round.</summary>
    public StoryNews News { get; set; } = new();

    /// <summary>The act whose round the player is about to begin.</summary>
    public Act ChosenAct { get; set; } = Act.NULL;

    /// <summary>The last player who has seen the story on this computer.</summary>
    long lastViewerId;

    /// <summary>A player who only reconnects continues from there. For any other player, all scenes are shown again.</summary>
    public void InitLogin()
    {
        if (lastViewerId == Login.playerID) return;
        (lastViewerId, ChosenAct, News) = (Login.playerID, Act.NULL, new StoryNews());
        CInGameDramaStarter.Instance?.PlayReset();
    }

    /// <summary>Shows the whole story again when the player starts over.</summary>
    public void OnAccountReset()
    {
        (lastViewerId, ActAwaitingFinalScene) = (0, Act.NULL);
        CInGameDramaStarter.Instance?.PlayReset(); // the new start may become known only after the login
    }

    protected override void OnInstance()
    {
        foreach (Chapter chapter in BinaryParser.StartLoadData<Chapter>("CHAPTER_TABLE_data", autoArray: true))
            if (!chapters.TryAdd(chapter.mID, chapter)) Log.Error($"There are two chapters {chapter.mID}: the first counts.");
        foreach (Act act in BinaryParser.StartLoadData<Act>("ACT_TABLE_data"))
            if (acts.TryAdd(act.mID, act)) chapters.GetValueOrDefault(act.mChapterID)?.mlstAct.Add(act);
        tutorialActList = BinaryParser.StartLoadData<TutorialAct>("TUTORIAL_TIP_RULE_TABLE_data");
        tutorialActByLevelContainer = tutorialActList.ToLookup(static act => act.mLessonLevel);
        QuestManager quests = Quests;
        quests.ClearQuestScriptData();
        quests.Parse("QUEST_ACT_TABLE_data");
        quests.Parse("TUTORIAL_INGAME_TABLE_MENU_data", isTutorial: true);
        quests.Parse("TUTORIAL_INFORMATION_TABLE_data", isTutorial: true);
    }

    /// <summary>
    /// The keys under which guides remember permanently what they have shown. Their steps are read together with the story's tasks.
    /// </summary>
    public IEnumerable<string> GuideNotes => Quests.GuideNotes;

    /// <returns><see cref="Act.NULL"/> for an unknown number.</returns>
    public Act GetAct(uint id) => acts.GetValueOrDefault(id, Act.NULL);

    /// <summary>Starts an iteration over all acts in the order of their table, and ends any previous one.</summary>
    public Act? GetFirstAct()
    {
        nextActIndex = 0;
        return GetNextAct();
    }

    /// <returns>Null after the last one.</returns>
    public Act? GetNextAct() => nextActIndex < acts.Count ? GetActAt(nextActIndex++) : null;

    /// <param name="position">The position among all acts, starting with 0.</param>
    public Act GetActAt(int position) => position >= 0 && position < acts.Count ? acts.GetAt(position).Value : Act.NULL;

    public int GetPosition(Act act) => acts.IndexOf(act.mID);

    /// <summary>The act whose first round adds a golfer to the team; null for a golfer who is there from the start.</summary>
    public Act? GetCharacterGetAct(eCHAR_TYPE golfer)
    {
        Act? act = GetFirstAct();
        while (act is not null && act.mRewardCharID != golfer) act = GetNextAct();
        return act;
    }

    /// <returns><see cref="Chapter.NULL"/> for an unknown number.</returns>
    public Chapter GetChapter(uint id) => chapters.GetValueOrDefault(id, Chapter.NULL);

    public IReadOnlyList<Chapter> GetChapterList() => [.. chapters.Values];

    /// <summary>Whether all previous chapters have been played.</summary>
    public bool IsOpen(Chapter chapter) =>
        chapters.Values.TakeWhile(previousChapter => previousChapter != chapter).All(static previousChapter => previousChapter.IsCompleted);

    /// <summary>The act whose round is played on a stage; <see cref="Act.NULL"/> for a stage of other rounds.</summary>
    public Act GetStoryAct(uint stageId) =>
        acts.Values.FirstOrDefault(act => act.mChapterID != 0 && act.mStageId == stageId) ?? Act.NULL;

    /// <summary>Starts the scenes of a story round before the strokes to which they belong.</summary>
    void IShotListener.OnAddress(CPlayer golfer)
    {
        if (golfer.m_bMyPlayer && Room.SingleGameMode == eSINGLE_GAME_MODE.SINGLE_GAME_MODE_STORY && CurActInstance.bShowStory
            && !Quests.IsPlayingTutorial)
            CInGameDramaStarter.ExistingOrNew.GoComplusoryEvent();
    }

    /// <summary>The act for practice on a stage, if there is one.</summary>
    public Act GetTrainingAct(uint stageId) =>
        acts.Values.FirstOrDefault(act => act.mActType == eACT_TYPE.TRAINING && act.mStageId == stageId) ?? Act.NULL;

    /// <summary>The number of other tasks that the player has done in all acts, including those of the current round.</summary>
    public int CountClearedTasks(QuestData askingTask) => Modes.GetMode(GAME_MODE.STORY).mQuest
        .Count(task => task != askingTask && (task.mClearConfirm || task.mClear && task.mACT == mCurAct));

    /// <summary>Sets the tasks that are permanently done.</summary>
    public void LoadClearDataFromServer(ReadOnlySpan<byte> bits) => Quests.LoadClearDataFromServer(bits);

    /// <summary>For scenes with an act that isn't in the tables.</summary>
    public void AddAct(Act act) => acts[act.mID] = act;

    public TutorialAct? GetTutorialAct(uint id) => tutorialActList.FirstOrDefault(act => act.mID == id);

    /// <summary>Reads the steps of a lesson. Its table is named after the number of its stage.</summary>
    public static void ParseTutorialActTable(uint stageId) =>
        Quests.Parse($"TUTORIAL_{stageId}_TABLE_data", isTutorial: true);
}
