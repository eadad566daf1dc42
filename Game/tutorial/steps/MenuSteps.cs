namespace Plumefrolic;

/// <summary>Steps of guides that look how far the player is.</summary>
static class MenuSteps
{
    static sCACHE_MATCH_INFO Matches => MatchModeManager.Instance.mMatchInfo ?? new();

    public static void CheckMatchGrade(TutorialStep step)
    {
        if (step.Values.Name(0, out eMATCH_GRADE least)) step.Choose(Matches.grade >= least, otherField: 1);
    }

    /// <summary>Levels count down to the next grade.</summary>
    public static void CheckMatchGradeLevel(TutorialStep step)
    {
        if (!step.Values.Name(0, out eMATCH_GRADE grade) || !step.Values.Read(1, out int level)) return;
        step.Choose(Matches.grade > grade || Matches.grade == grade && Matches.gradeLevel <= level, otherField: 2);
    }

    public static void ShowMatchGrades(TutorialStep step)
    {
        UIWindowManager.Instance?.ShowPopupMatchModeGradeInfo();
        step.Done();
    }

    /// <summary>Whether the team for the tour is whole.</summary>
    public static void CheckTourTeam(TutorialStep step)
    {
        int team = Golfers.GetCharacterDeck(eDeckType.competition).Count;
        step.Choose(team > 0 && team >= Tour.GetCompetitionCourse()?.needCharacterMax, otherField: 0);
    }

    /// <summary>A guide to something new goes on only for who hasn't got it.</summary>
    public static void CheckCaddie(TutorialStep step)
    {
        if (step.Values.Name(0, out eCADDIE_TYPE caddie)) step.Choose(Golfers.GetCaddieInfo(caddie) is null, otherField: 1);
    }

    /// <summary>Only from the golfers' menu.</summary>
    public static void ShowSkills(TutorialStep step)
    {
        if (UIWindowManager.Instance is not { CurrentMenuBase: UI_Character } windows) return;
        windows.ShowCharacterSkillPopup(Golfers.m_leaderCharacter);
        step.Done();
    }

    /// <summary>Only in the shop. The boxes for newcomers stand there by themselves.</summary>
    public static void ShowBoxes(TutorialStep step)
    {
        if (UIWindowManager.Instance?.CurrentMenuBase is not UI_GachaMode shop) return;
        shop.Turn(new Metadata { { "menuTab", nameof(GACHA_MENU_PANEL.CLASH_BOX) } });
        step.Done();
    }

    /// <summary>The board of events, if this day's hasn't been seen.</summary>
    public static void ShowDaysBoard(TutorialStep step)
    {
        if (!DailyLoginRewardManager.Instance.isOpened) UIWindowManager.Instance?.CheckOpenEventManagePopup();
        step.Done();
    }

    public static void ShowPromotion(TutorialStep step)
    {
        Vexa.ShowPromotionView();
        step.Done();
    }

    public static void CheckLeader(TutorialStep step)
    {
        if (step.Values.Name(0, out eCHAR_TYPE golfer)) step.Choose(Golfers.m_leaderCharacter == golfer, otherField: 1);
    }
}
