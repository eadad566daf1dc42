namespace Plumefrolic;

/// <summary>The acts of the story. Until there are any, none is running.</summary>
public sealed class StoryManager : Singleton<StoryManager>
{
    readonly Dictionary<uint, Act> acts = [];

    public uint mCurAct = Act.NULL.mID;

    public Act CurActInstance => GetAct(mCurAct) ?? Act.NULL;

    public Act? GetAct(uint id) => acts.GetValueOrDefault(id);

    /// <summary>The lesson that is played, or was played last.</summary>
    public TutorialAct CurTutorialActInstance { get; set; } = new();

    IReadOnlyList<TutorialAct> Lessons => field ??= BinaryParser.StartLoadData<TutorialAct>("TUTORIAL_TIP_RULE_TABLE_data");

    public TutorialAct? GetTutorialAct(uint id) => Lessons.FirstOrDefault(lesson => lesson.mID == id);

    public void AddAct(Act act) => acts[act.mID] = act;
}
