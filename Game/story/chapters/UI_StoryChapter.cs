namespace Plumefrolic;

/// <summary>A chapter in the row of all chapters.</summary>
public sealed class UI_StoryChapter : InfinityCell<Chapter>
{
    public Image m_Picture;
    public Q4Text m_Name;
    public SceneObject m_Select;
    public SceneObject m_Lock;
    public SceneObject m_Told;
    public SceneObject m_Stars;
    public Q4Text m_StarText;

    Chapter chapter;

    static UI_GameMode? Menu => UIWindowManager.Instance?.GetMenu<UI_GameMode>();

    protected override void Show(Chapter entry)
    {
        chapter = entry;
        Object.Name = $"Chapter{entry.Number}";
        UIUtil.ChangeSprite(PathData.IMAGE_STORY_PATH, entry.mWorldImage, m_Picture);
        m_Name.text = CTextData.GetTextFormat("STORY_CHAPTER", entry.Number);
        m_Select.Active = Menu?.Selected == entry;
        m_Lock.Active = !Story.IsOpen(entry);
        m_Told.Active = entry.IsCompleted;
        m_Stars.Active = !m_Lock.Active;
        m_StarText.text = $"{entry.GetClearGoalCount()}/{entry.GetGoalCount()}";
    }

    public void OnClick() => Menu?.Select(chapter);
}
