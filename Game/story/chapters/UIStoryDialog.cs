namespace Plumefrolic;

/// <summary>An act of the story, as it is shown outside of the story's own menu.</summary>
public sealed class UIStoryDialog : UIPopupBase
{
    public Image m_Picture;
    public Q4Text m_Number;
    public Q4Text m_Title;
    public Q4Text m_Description;
    public UIRect m_Tasks;
    public UI_StageList m_Go;
    public Q4Button m_GoButton;
    public Q4Text m_Locked;

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        Act act = Story.GetAct(metadata.Get("SetActId", Act.NULL.mID));
        Chapter chapter = Story.GetChapter(act.mChapterID);
        UIUtil.ChangeSprite(PathData.IMAGE_STORY_PATH, chapter.mWorldImage, m_Picture);
        m_Number.text = CTextData.GetTextFormat("STORY_CHAPTER", chapter.Number);
        m_Title.TextKey = chapter.m_ChapterName;
        m_Description.TextKey = chapter.m_ChapterDesc;
        List<UI_MissionItem> rows = UIUtil.ResizeChildren<UI_MissionItem>(m_Tasks, act.mPlayerQuest.Count);
        for (int i = 0; i < rows.Count; i++) rows[i].SetUI(act.mPlayerQuest[i].QuestDescription, act.mPlayerQuest[i].mClearConfirm);
        m_Go.SetData(Story.GetPosition(act), "STORY_TO_CHAPTER");
        m_GoButton.Interactable = Story.IsOpen(chapter);
        m_Locked.text = m_GoButton.Interactable ? "" : CTextData.GetTextFormat("STORY_LOCKED", chapter.Number - 1);
    }
}
