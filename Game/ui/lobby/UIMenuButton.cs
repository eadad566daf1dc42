namespace Plumefrolic;

/// <summary>Hides a button if its menu doesn't exist, and shows whether the menu is locked.</summary>
public sealed class UIMenuButton : Component
{
    public eMENU_MODE m_Menu;

    /// <summary>Other menus to which the button leads. It is only locked while all of them are.</summary>
    public eMENU_MODE[] m_Others = [];

    /// <summary>Whether the button also works for guests, who don't have the menu.</summary>
    public bool m_ServesGuests;

    [Optional] public SceneObject? m_Lock;

    /// <summary>The match grade that unlocks the menu.</summary>
    [Optional] public Image? m_Grade;

    /// <summary>The requirement for the menu, or the template's text if it is unlocked.</summary>
    [Optional] public Q4Text? m_Reason;

    /// <summary>Points a player who was sent here to the button.</summary>
    [Optional] public SceneObject? m_Pointer;

    string defaultKey = "";

    protected override void OnCreated()
    {
        defaultKey = m_Reason?.m_TextKey ?? "";
        Object.Active = IsAvailable;
    }

    public bool IsAvailable => m_ServesGuests || UIWindowManager.HasMenu(m_Menu);

    protected override void OnEnabled()
    {
        AssetBundleManager.OnDownloadedCompleteCourse += Unlock;
        RefreshLock();
    }

    protected override void OnDisabled() => AssetBundleManager.OnDownloadedCompleteCourse -= Unlock;

    /// <summary>Called when a course has been downloaded, which may unlock the menu.</summary>
    void Unlock(string course) => RefreshLock();

    public void RefreshLock()
    {
        bool isUnlockedHere = Object.GetInChildren<ModeLevelChecker>(includeHidden: true) is not null
            && ModeLevelChecker.GetModeState(m_Menu) == MODEBTN_STATE.WAIT_TOUCH;
        string? reason = isUnlockedHere || Array.Exists(m_Others, Windows.GetMenuOpenConditions) ? null : Windows.GetUnlockText(m_Menu);
        m_Lock?.Active = reason is not null;
        if (m_Grade is { } gradeImage)
        {
            eMATCH_GRADE? grade = Windows.GetRequiredGrade(m_Menu);
            gradeImage.Object.Active = grade is not null;
            if (grade is { } requiredGrade) UI_MatchModeEmblem.Show(gradeImage, requiredGrade);
        }
        if (reason is null) m_Reason?.TextKey = defaultKey;
        else m_Reason?.text = reason;
    }

    public void OnClickMenu() => Windows.EnterMenu(m_Menu);
}
