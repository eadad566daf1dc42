namespace Plumefrolic;

/// <summary>Steps of guides that check the player's progress, or open something.</summary>
static class MenuSteps
{
    static sCACHE_MATCH_INFO MatchInfo => Matches.mMatchInfo ?? new();

    public static void CheckMatchGrade(TutorialStep step)
    {
        if (step.Values.TryReadEnum(0, out eMATCH_GRADE minGrade)) step.Branch(MatchInfo.grade >= minGrade, elseField: 1);
    }

    /// <summary>Checks the level within a grade. Levels count down towards the next grade.</summary>
    public static void CheckMatchGradeLevel(TutorialStep step)
    {
        if (!step.Values.TryReadEnum(0, out eMATCH_GRADE grade) || !step.Values.TryRead(1, out int level)) return;
        step.Branch(MatchInfo.grade > grade || MatchInfo.grade == grade && MatchInfo.gradeLevel <= level, elseField: 2);
    }

    public static void ShowMatchGrades(TutorialStep step)
    {
        UIWindowManager.Instance?.ShowPopupMatchModeGradeInfo();
        step.Complete();
    }

    /// <summary>Checks whether the team for the tour is complete.</summary>
    public static void CheckTourTeam(TutorialStep step)
    {
        int teamSize = Golfers.GetCharacterDeck(eDeckType.competition).Count;
        step.Branch(teamSize > 0 && teamSize >= Tour.GetCompetitionCourse()?.needCharacterMax, elseField: 0);
    }

    /// <summary>Continues with a guide about a caddie only if the player doesn't have the caddie yet.</summary>
    public static void CheckCaddie(TutorialStep step)
    {
        if (step.Values.TryReadEnum(0, out eCADDIE_TYPE caddie)) step.Branch(Golfers.GetCaddieInfo(caddie) is null, elseField: 1);
    }

    /// <summary>Shows the leader's skills. Works only in the golfers' menu.</summary>
    public static void ShowSkills(TutorialStep step)
    {
        if (UIWindowManager.Instance is not { CurrentMenuBase: UI_Character } windows) return;
        windows.ShowCharacterSkillPopup(Golfers.m_leaderCharacter);
        step.Complete();
    }

    /// <summary>Shows the boxes in the shop, which include those for newcomers. Works only in the shop.</summary>
    public static void ShowBoxes(TutorialStep step)
    {
        if (UIWindowManager.Instance?.CurrentMenuBase is not UI_GachaMode shop) return;
        shop.OpenDepartment(new Metadata { { "menuTab", nameof(GACHA_MENU_PANEL.CLASH_BOX) } });
        step.Complete();
    }

    /// <summary>Opens the events board, unless the player has already seen it today.</summary>
    public static void ShowEventsBoard(TutorialStep step)
    {
        if (!DailyRewards.isOpened) UIWindowManager.Instance?.CheckOpenEventManagePopup();
        step.Complete();
    }

    public static void ShowPromotion(TutorialStep step)
    {
        Vexa.ShowPromotionView();
        step.Complete();
    }

    public static void CheckLeader(TutorialStep step)
    {
        if (step.Values.TryReadEnum(0, out eCHAR_TYPE golfer)) step.Branch(Golfers.m_leaderCharacter == golfer, elseField: 1);
    }
}
