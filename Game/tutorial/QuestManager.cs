namespace Plumefrolic;

/// <summary>
/// All steps of quests: the tasks of the story's acts, and the steps of lessons and guides. Runs the current lesson, and counts what the
/// player does.
/// </summary>
public sealed partial class QuestManager : Singleton<QuestManager>
{
    static readonly OrderedDictionary<uint, QuestData> NoSteps = [];

    readonly OrderedDictionary<uint, QuestData> mdicQuestData = [];
    readonly Dictionary<uint, OrderedDictionary<uint, QuestData>> mdicActQuestData = [];
    readonly Dictionary<string, OrderedDictionary<uint, QuestData>> mdicMenuTutorialData = [];

    /// <summary>The pages of the lessons.</summary>
    public IReadOnlyList<GameTipPopupData> GameTipPopupDataList { get; private set; } = [];

    /// <summary>The steps of the current act or lesson.</summary>
    IReadOnlyDictionary<uint, QuestData> CurrentActQuestContainer => mdicActQuestData.GetValueOrDefault(Story.mCurAct, NoSteps);

    protected override void OnInstance()
    {
        GameTipPopupDataList = BinaryParser.StartLoadData<GameTipPopupData>("TUTORIAL_TIP_POPUP_TABLE_data");
        Scenes.Loaded += SceneChangedStopTutorial;
    }

    /// <returns><see cref="QuestData.NULL"/> for an unknown number.</returns>
    public QuestData GetData(uint id) => mdicQuestData.GetValueOrDefault(id, QuestData.NULL);

    /// <summary>Marks a step as seen by the player if it is done.</summary>
    /// <returns>Whether it is done.</returns>
    public bool ViewQuestClear(uint id) => GetData(id) is { mClear: true } step && (step.mClearView = true);

    /// <summary>The keys under which guides remember permanently what they have shown.</summary>
    public IEnumerable<string> GuideNotes =>
        mdicQuestData.Values.Where(static step => step.mType == eQUEST_TYPE.LOCAL_SAVE_DATA)
            .Select(static step => step.m_strValue.Split(',')[0].Trim());

    public OrderedDictionary<uint, QuestData> GetMenuSteps(string menuMode) => mdicMenuTutorialData.GetValueOrDefault(menuMode, NoSteps);
}
