namespace Plumefrolic;

/// <summary>The journey around the lake: a die leads from stop to stop, with a mission at each of them.</summary>
public sealed partial class UI_StartQuest : UIMenuBase
{
    /// <summary>The filled fraction of the laps' progress bar after each lap.</summary>
    static readonly float[] LapProgress = [0f, 0.125f, 0.21f, 0.285f, 0.36f, 0.525f, 0.6f, 0.68f, 0.75f, 0.825f, 1f];

    public UIJourneyStop[] m_Tiles;
    public UI_StartQuestMissionButton m_MissionPanel;

    /// <summary>Announces the mission of a new stop once.</summary>
    public UI_StartQuestMissionButton m_MissionAppearPopup;

    public SceneObject m_SpecialMissionAppear;
    public SceneObject m_NormalMissionAppear;

    /// <summary>Shown at the very last stop.</summary>
    public SceneObject m_CompleteMissionAppear;

    public Lettering[] m_StopNumbers;
    public Q4Text m_Lap;
    public UIRect m_Road;
    public UIRect m_RoadDone;
    public UIJourneyGoal[] m_Goals;
    public Q4Button m_EnableDiceButton;

    /// <summary>Shown while the mission must be done first.</summary>
    public SceneObject m_DisableDiceButton;

    /// <summary>Leads to the bingo cards when the journey is over.</summary>
    public SceneObject m_CompleteDiceButton;

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        Vexa.SendSingularEvent(eSINGULAR_EVENT.Tutorial_Complete);
        LobbyStage.OpenEmpty();
        m_CartBubbleImage.Active = false;
        (m_targetTile, isRolling) = (m_currentTile, false);
        m_MissionAppearPopup.Object.Active = false;
        Init();
    }

    public override void RefreshRender(bool includeInactive)
    {
        base.RefreshRender(includeInactive);
        Init();
    }

    /// <summary>Shows the player's position, unless the walker is still on the way.</summary>
    void Init()
    {
        if (IsWalking || isRolling || Journey.CurrentDiceMissionInfo is not { } position) return;
        PlaceWalkerAt(position.board);
        bool hasMission = position.missionId > 0;
        ShowTiles(position.board);
        ShowLaps(position, hasMission);
        m_MissionPanel.SetData();
        m_MissionAppearPopup.SetData();
        m_MissionAppearPopup.Object.Active &= hasMission;
        m_MissionPanel.Object.Active = hasMission && !m_MissionAppearPopup.Object.Active;
        StartQuestBoard? stop = Journey.GetStartQuestBoard(position.round, position.board);
        m_CompleteMissionAppear.Active = stop?.isCompleteMission == true;
        m_SpecialMissionAppear.Active = stop is { isSpecialEvent: true, isCompleteMission: false };
        m_NormalMissionAppear.Active = stop is not ({ isSpecialEvent: true } or { isCompleteMission: true });
        foreach (Lettering number in m_StopNumbers) number.Content = $"{position.board}";
        m_EnableDiceButton.Object.Active = m_EnableDiceButton.Interactable = Journey.CanRoll;
        m_DisableDiceButton.Active = Journey.IsDice && hasMission;
        m_CompleteDiceButton.Active = !Journey.IsDice;
    }

    /// <summary>Updates the stops. At the last one, the next lap is shown, because it begins there.</summary>
    void ShowTiles(int tile)
    {
        if (Journey.CurrentDiceMissionInfo is not { } position) return;
        const int Last = StartQuestManager.MAX_TILE_COUNT;
        bool showsNextLap = !IsWalking && tile == Last && position.round < Journey.GetFinalRound();
        bool entersNextLap = IsWalking && m_targetTile > Last;
        int round = position.round + (showsNextLap ? 1 : entersNextLap && tile < Last ? -1 : 0);
        int passedTiles = showsNextLap || entersNextLap ? tile % Last : tile;
        for (int i = 0; i < m_Tiles.Length; i++) m_Tiles[i].Show(i < passedTiles, Journey.GetPreviewMission(round, i + 1));
        m_Lap.text = CTextData.GetTextFormat("JOURNEY_LAP", round, Journey.GetFinalRound());
    }

    void ShowLaps(DICE_MISSION_CLIENT_INFO position, bool hasMission)
    {
        bool isAtEnd = position.board == StartQuestManager.MAX_TILE_COUNT;
        int lapsDone = isAtEnd && !hasMission ? position.round : position.round - 1;
        m_RoadDone.Resize(m_Road.Size with { Y = m_Road.Size.Y * LapProgress[Math.Clamp(lapsDone, 0, LapProgress.Length - 1)] });
        foreach ((UIJourneyGoal goal, int round) in m_Goals.Zip(Journey.GetGoals())) goal.Show(round, lapsDone, isAtEnd && hasMission);
    }

    public void OnClickDice() => Network.GAME_REQ_DICE_MISSION_START().AwaitWithButtonDisabled(m_EnableDiceButton, Init);

    public void ShowDiceAnimaion(byte diceNumber)
    {
        isRolling = true;
        SoundManager.Instance?.PlayGameSE("SE_UI_Dice_01", 1f);
        UIWindowManager.Instance?.ShowStartQuest3dDiceResult(diceNumber);
    }

    /// <summary>Closes the announcement. The mission remains available at the stop.</summary>
    public void OnClickLater()
    {
        m_MissionAppearPopup.Object.Active = false;
        m_MissionPanel.Object.Active = true;
    }

    public void OnClickNextBoard() => UIWindowManager.Instance?.ChangeMenu(eMENU_MODE.START_QUEST_2);
}
