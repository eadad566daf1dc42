namespace Plumefrolic;

/// <summary>A grade has opened a mode: its picture, its name, and the way there.</summary>
public sealed class UIMatchGameSeasonRewardResult : UIPopupBase
{
    public Image m_Picture;
    public Q4Text m_Title;

    eMENU_MODE opened;

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        if (metadata?.Get<MatchGradeRewardData>("step") is not { } step) return;
        opened = step.Opens;
        m_Title.TextKey = step.benefitTitle;
        UIUtil.ChangeSprite("Icons/", Windows[opened]!.iconName, m_Picture);
        SoundManager.Instance?.PlayGameSE("SE_Play_result_levelcha", 1f);
    }

    public override void OnExit()
    {
        base.OnExit();
        if (opened == eMENU_MODE.TOUR_MODE) Quests.CheckTutorialStartType(eStartTutorialType.PROGRESS_REWARD_OPEN_COMPETITION);
    }

    public void OnClickGo()
    {
        OnClose();
        Windows.EnterMenu(opened);
    }
}
