namespace Plumefrolic;

/// <summary>A chapter that a golfer can play now or later.</summary>
public sealed class UIStorySelectRow : Component
{
    public UI_StageList m_Stage;
    public Q4Button m_Button;
    public Q4Text m_Number;
    public SceneObject m_Stars;
    public Q4Text m_StarText;
    public SceneObject m_Lock;

    Chapter chapter;

    public void Show(Chapter newChapter, eCHAR_TYPE golfer)
    {
        chapter = newChapter;
        bool isOpen = m_Button.Interactable = m_Stars.Active = Story.IsOpen(chapter);
        m_Lock.Active = !isOpen;
        m_Number.text = CTextData.GetTextFormat("STORY_CHAPTER", chapter.Number);
        m_StarText.text = $"{chapter.GetClearGoalCount()}/{chapter.GetGoalCount()}";
        m_Stage.SetData(Story.GetPosition(chapter.MainAct), chapter.m_ChapterName);
        m_Stage.Chosen = () => ChooseAct(newChapter.MainAct, golfer);
    }

    /// <summary>Prepares the act, with this golfer first, followed by those who played last time.</summary>
    static void ChooseAct(Act act, eCHAR_TYPE golfer)
    {
        Story.ChosenAct = act; // determines the number of golfers
        Golfers.SetCharacterDeck(eDeckType.story, Golfers.GetCharacterDeck(eDeckType.story).Except([golfer]).Prepend(golfer)
            .Take((int)act.mNeedCharacterCnt));
    }

    public void OnClickAbout() => UIWindowManager.Instance?.ShowStageDialog(chapter.MainAct.mID);
}
