namespace Plumefrolic;

/// <summary>What a scene does beside talking, and what its skip button ends.</summary>
public sealed class DramaTriggerManager : SingletonMono<DramaTriggerManager>
{
    public ScenarioEngine engine;
    public SceneObject mChapterTitleObject;
    public Q4Text mChapterTitle;
    public Q4Text m_Number;

    protected override void OnCreated()
    {
        m_DontDestroy = false;
        base.OnCreated();
    }

    /// <summary>The scene belongs to an act: its chapter stands above.</summary>
    public void UpdateTalkUI(Act act)
    {
        Chapter chapter = StoryManager.Instance.GetChapter(act.mChapterID);
        mChapterTitleObject.Active = chapter != Chapter.NULL;
        m_Number.text = CTextData.GetTextFormat("STORY_CHAPTER", chapter.Number);
        mChapterTitle.TextKey = chapter.m_ChapterName;
    }

    public void OnClickScreen() => engine.OnClickScreen();

    public void OnSkip() => engine.IsSkip = true;
}
