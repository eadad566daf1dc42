namespace Plumefrolic;

/// <summary>Lets the player choose a mode from a group.</summary>
public sealed class UILobbyModeSelect : UIPopupBase
{
    /// <summary>Indexed by <see cref="eLOBBY_GAMEMODE"/>.</summary>
    public SceneObject[] modeRoot;
    public Q4Text m_Title;
    public UIHotTime[] m_HotTimes;

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        eLOBBY_GAMEMODE gameMode = metadata.Get("modeType", eLOBBY_GAMEMODE.TRAINING);
        for (int i = 0; i < modeRoot.Length; i++) modeRoot[i].Active = i == (int)gameMode;
        foreach (UIHotTime time in m_HotTimes) time.Refresh();
        m_Title.TextKey = gameMode switch
        {
            eLOBBY_GAMEMODE.COMPETITION => "LOBBY_TOUR",
            eLOBBY_GAMEMODE.MATCH => "LOBBY_MATCH",
            _ => "LOBBY_PRACTICE",
        };
    }

    public void OnClickTrainingMenu() => Windows.EnterMenu(eMENU_MODE.TRAINING_MODE);

    public void OnClickLessonMenu() => Windows.EnterMenu(eMENU_MODE.TUTORIAL_TIP_MODE);

    public void OnClickTricksMenu() => Windows.EnterMenu(eMENU_MODE.LEARNING_MODE_MAIN);

    public void OnClickPracticeMenu() => Windows.EnterMenu(eMENU_MODE.PRACTICE);

    public void OnClickDomeMenu() => Windows.EnterMenu(eMENU_MODE.TRIMODE_STAGE_MAIN);

    public void OnClickFriendlymatchMenu() => Windows.EnterMenu(eMENU_MODE.FRIENDLYMATCH);

    public void OnClickCompetitionMenu() => Windows.EnterMenu(eMENU_MODE.TOUR_MODE);

    public void OnClickMinigameMenu() => Windows.EnterMenu(eMENU_MODE.MINIGAME_MODE);

    public void OnClickTourMenu() => Windows.EnterMenu(eMENU_MODE.TOUR_ENTRANCE);

    public void OnClickMatchMenu() => Windows.EnterMenu(eMENU_MODE.MATCH_MODE);

    public void OnClickSwitchMatchMenu() => Windows.EnterMenu(eMENU_MODE.MATCH_SWITCH_MODE);

    public void OnClickTeamMatchMenu() => Windows.EnterMenu(eMENU_MODE.TEAMMATCH_MAIN);
}
