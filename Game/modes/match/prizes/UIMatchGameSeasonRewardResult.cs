namespace Plumefrolic;

/// <summary>Inside the window of a step's prizes: the mode that the step has opened, by picture and name.</summary>
public sealed class UIMatchGameSeasonRewardResult : Component
{
    public Image m_Picture;
    public Q4Text m_Title;

    eMENU_MODE unlockedMenu;

    public void OnEnter(MatchGradeRewardData step)
    {
        Object.Active = true;
        unlockedMenu = step.UnlockedMenu;
        m_Title.TextKey = step.benefitTitle;
        UIUtil.ChangeSprite("Icons/", Windows[unlockedMenu]!.iconName, m_Picture);
        SoundManager.Instance?.PlayGameSE("SE_Play_result_levelcha", 1f);
    }

    protected override void OnDestroyed()
    {
        if (unlockedMenu == eMENU_MODE.TOUR_MODE) Quests.CheckTutorialStartType(eStartTutorialType.PROGRESS_REWARD_OPEN_COMPETITION);
    }
}
