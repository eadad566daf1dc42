namespace Plumefrolic;

/// <summary>A button that starts a round on a stage: with rewards if there is a server, or else as practice.</summary>
public sealed class UIMainMenuCourseSlot : Component
{
    [Optional] public Q4Text? courseTxt;

    public uint m_CourseIndex = 1010;

    /// <summary>Whether the round is a match against another golfer.</summary>
    public bool m_Match;

    /// <summary>Whether the round is practice, with the golfer selected for it.</summary>
    public bool m_Free;

    public int StartHoleNumber { private get; set; } = 1;

    protected override void OnStarted() => Refresh();

    public void Refresh()
    {
        if (courseTxt is { } text) text.m_TextKey = CStageData.Instance.GetStage(m_CourseIndex)?.mName ?? "";
    }

    public void CourseButtonAction()
    {
        if (m_Match && Network.IsConnectToGameServer())
        {
            bool isFirst = UITutorialMatchMode.IsNeeded;
            if (!isFirst || Inventory.CheckRoomForGear()) // otherwise the player would watch an intro for a match that can't start
                Windows.EnterMenu(eMENU_MODE.MATCH_MODE, isFirst ? UITutorialMatchMode.FirstMatch : null);
            return;
        }
        if (!Windows.CanPlayStage(m_CourseIndex)) return;
        CharacterSlotManager golfers = Golfers;
        List<eCHAR_TYPE> team = m_Match ? golfers.GetCharacterDeck(eDeckType.match)
            : m_Free ? golfers.GetCharacterDeck(eDeckType.practice) : [golfers.m_leaderCharacter];
        if (!Network.IsConnectToGameServer())
        {
            StartGuestPlay();
            return;
        }
        if (m_Free)
        {
            Network.RefreshCarriedItems(StartGuestPlay);
            return;
        }
        Q4Button button = Object.Get<Q4Button>()!;
        Network.GAME_REQ_SINGLE_GAME_START((int)m_CourseIndex, team, eSINGLE_GAME_MODE.SINGLE_GAME_MODE_TRAINING)
            .AwaitWithButtonDisabled(button, onRefused: () => button.Interactable = true);

        void StartGuestPlay() => CEngine.Instance?.StartGuestPlay(team[0], m_CourseIndex, (byte)StartHoleNumber,
            rule: m_Match ? eGAME_RULE.MATCH : eGAME_RULE.STROKE);
    }
}
